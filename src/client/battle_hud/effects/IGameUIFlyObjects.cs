using System.Numerics;

public interface IGameUIFlyObjects
{
    void CreatePumpkin(SceneObject pumpkinBase, Vector3 toPos, Action? onMoveComplete);
}
