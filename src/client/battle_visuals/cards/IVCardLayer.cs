/// <summary>Lifts a card above the others.</summary>
public interface IVCardLayer
{
    void BringToTop();
    void BringToBottom();
    void BringToTop_tutorial();
    void BringToBack_tutorial();
}
