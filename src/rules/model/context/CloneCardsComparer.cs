namespace GameModel;

public sealed class CloneCardsComparer : ICloneCardsComparer
{
    readonly Dictionary<ICard, ICard> m_CardsDict = new(ReferenceEqualityComparer.Instance);

    public void Push(ICard oldCard, ICard newCard) => m_CardsDict[oldCard] = newCard;
    public ICard? GetNewCard(ICard? oldCard) => oldCard is not null && m_CardsDict.TryGetValue(oldCard, out var newCard) ? newCard : null;
}
