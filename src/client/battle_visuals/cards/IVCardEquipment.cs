/// <summary>Tile, hint frames, trail and shadow of a card.</summary>
public interface IVCardEquipment
{
    void ShowHint();
    void HideHint();
    void ShowHintOpponent();
    void HideHintOpponent();
    void Init(SceneObject parent, bool isYou);
    void EnableTrail();
    void DisableTrail();
    void HideBorder();
}
