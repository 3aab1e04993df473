using System.Numerics;

/// <summary>A card in the player's hand, between touch and swipe.</summary>
public interface IVCardDragController
{
    void BringToFront();
    void BringToBack();
    void BringToFront_tutorial();
    void BringToBack_tutorial();
    void Displace(Vector2 displ);
}
