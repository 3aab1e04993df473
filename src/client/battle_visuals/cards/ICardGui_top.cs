/// <summary>Moves what is written on a card to the front and back.</summary>
public interface ICardGui_top
{
    void MoveToFront(IVCardGui cardGui);
    void MoveToBack(IVCardGui cardGui);
}
