namespace GameModel;

/// <summary>A player's deck in play.</summary>
public interface ICardStack
{
    ePlayer GetPlayer();
    /// <summary>As many cards were killed as it takes to beat this player.</summary>
    bool IsFixedCardsKilled();
    int GetKilledCardsCount();
    int GetFixedKilledCardsCount();
    int GetCardsOnFieldCount();
    ICardInfo? GetLastKilledCard();
}

public interface ICardStackWrite : ICardStack, IEventSimulateStaticCreation
{
    /// <summary>The next card to deal, null when none is left.</summary>
    ICardSlot? PopCard();
    /// <summary>False when nothing changed: the slot was in that state already, or there is none with that index.</summary>
    bool ChangeSlotState(int cardIndex, eCardSlot cardSlotState);
    /// <summary>Makes a waiting card the next one to be dealt.</summary>
    bool TrySwapCardToNext(int cardId);
    ICardSlot[] GetPossibleToPopCardsInStack();
    void MoveCardToStackEnd(ICardSlot card);
    int GetFixedCardsInStack();
    ICardStackWrite CloneMe(int revisionNum, ILogicEventManager evManager);
    bool IsCorrectRevision(int revisionNum);
    NetMessage Serialize(ICardInfoContainer cardInfoContainer);
}

public interface ICardSlot
{
    ICardInfo GetCardInfo();
    eCardSlot GetState();
    int GetCardIndex();
    ePlayer GetPlayer();
}
