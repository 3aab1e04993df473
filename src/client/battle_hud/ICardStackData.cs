/// <summary>A card of the hand.</summary>
public interface ICardStackData
{
    int pr_Id { get; }
    eCard pr_Card { get; }
    eCardSlot pr_State { get; }
}
