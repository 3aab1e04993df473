using System.Numerics;
using GameModel;

/// <summary>Moves a card from cell to cell; what shakes it on the way is added on top.</summary>
public interface ICardMoveActor
{
    void Init(IPositionManager positionManager, SceneObject body, KeyframePlayer? slightBias);
    void MoveToPos(int x, int y, float time);
    void Teleport(int x, int y, float time);
    void PlayAttackCard(eDir dir);
    void PlayDamageByCard(eDir dir);
    void PlayChainAttakDamage(eDir dir);
    void PlayChainAttakMoveFirstContact(eDir dir, float time);
    void PlayChainAttakMoveDamage(eDir dir);
    void PlayCellAttack(eDir dir);
    void PlayInertiaMove(eDir dir, float time);
    void PlayPushFromCard(eDir dir);
    void PlayAttackWithSlightBias(eDir dir);
    void PlayPushCard(eDir dir);
    void PlayHealth(eDir dir, float time);
    void ScaleUp();
    void ScaleDown();
    void DragDisplacement(Vector2 displ);
    void CancelDragDisplacement();
}
