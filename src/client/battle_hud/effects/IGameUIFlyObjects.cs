using System.Numerics;
using Quillmark.Engine;

public interface IGameUIFlyObjects
{
    void CreatePumpkin(SceneObject pumpkinBase, Vector3 toPos, Action? onMoveComplete);
}
