namespace GameModel;

/// <summary>Creates cards by their type.</summary>
public interface ICardFactory
{
    Card? Create(eCard cardType);
    /// <summary>Creates a card from a snapshot. The card reads its data from the message later, when all objects of the snapshot exist.</summary>
    Card? Create(NetMessage msgBase);
}

/// <summary>Maps each type of card to its class. The derived class lists them in <see cref="Init"/>.</summary>
public abstract class CardFacroty : ICardFactory
{
    readonly Dictionary<eCard, Func<Card>> m_FactoryDict = [];

    protected CardFacroty() => Init();

    protected abstract void Init();

    protected void Push<T>(eCard cardType) where T : Card, new() => m_FactoryDict[cardType] = static () => new T();

    public Card? Create(eCard cardType)
    {
        if (m_FactoryDict.TryGetValue(cardType, out var create))
            return create();
        Assert.Check(false, $"CardFactory.Create: unknown card type {cardType}");
        return null;
    }

    public Card? Create(NetMessage msgBase)
    {
        if (!m_FactoryDict.TryGetValue(Card.GetType(msgBase), out var create))
        {
            Assert.Check(false, "CardFactory.Create(2): unknown card type");
            return null;
        }
        var card = create();
        card.SetMsgBase(msgBase);
        return card;
    }
}
