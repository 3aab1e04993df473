/// <summary>A card of the deck with which a player fights, and whether it is in his hand, on the field or killed.</summary>
public interface ICardStackData
{
    int pr_Id { get; }
    eCard pr_Card { get; }
    eCardSlot pr_State { get; }
}

/// <summary>Stores a card of the deck, for <see cref="CardStack"/>.</summary>
public sealed class CardStackData(int id, eCard card, eCardSlot state) : ICardStackData
{
    public int pr_Id => id;
    public eCard pr_Card => card;
    public eCardSlot pr_State { get; private set; } = state;

    public void SetState(eCardSlot state) => pr_State = state;
}
