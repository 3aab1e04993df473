namespace GameModel;

/// <summary>Changes in the players' decks in play. Listeners subscribe here.</summary>
public interface ICardStackEvents
{
    event CardStackEvents.dOnCardStackCreate? ev_OnCardStackCreate;
    event CardStackEvents.dOnCardCreate? ev_OnCardCreate;
    event CardStackEvents.dOnCardChangeState? ev_OnCardChangeState;
    event CardStackEvents.dOnCardChangeIndex? ev_OnCardChangeIndex;
}

/// <summary>The raising side of <see cref="ICardStackEvents"/>.</summary>
public interface ICardStackEventsWrite
{
    void OnCardStackCreate(int count, int fixedDeckCardsCount, ePlayer player);
    void OnCardCreate(int id, int index, ICardInfo cardInfo, ePlayer player, eCardSlot cardSlotState);
    void OnCardChangeState(int id, int index, eCardSlot cardSlotState, ePlayer player);
    void OnCardChangeIndex(int id, int index, ePlayer player);
}
