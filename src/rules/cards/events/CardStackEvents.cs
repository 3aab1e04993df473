namespace GameModel;

/// <summary>Changes in the players' decks in play.</summary>
public sealed class CardStackEvents : ICardStackEvents, ICardStackEventsWrite
{
    public delegate void dOnCardStackCreate(int count, int fixedDeckCardsCount, ePlayer player);
    public delegate void dOnCardCreate(int id, int index, ICardInfo cardInfo, ePlayer player, eCardSlot cardSlotState);
    public delegate void dOnCardChangeState(int id, int index, eCardSlot cardSlotState, ePlayer player);
    public delegate void dOnCardChangeIndex(int id, int index, ePlayer player);

    public event dOnCardStackCreate? ev_OnCardStackCreate;
    public event dOnCardCreate? ev_OnCardCreate;
    public event dOnCardChangeState? ev_OnCardChangeState;
    public event dOnCardChangeIndex? ev_OnCardChangeIndex;

    public void OnCardStackCreate(int count, int fixedDeckCardsCount, ePlayer player) => ev_OnCardStackCreate?.Invoke(count, fixedDeckCardsCount, player);
    public void OnCardCreate(int id, int index, ICardInfo cardInfo, ePlayer player, eCardSlot cardSlotState) => ev_OnCardCreate?.Invoke(id, index, cardInfo, player, cardSlotState);
    public void OnCardChangeState(int id, int index, eCardSlot cardSlotState, ePlayer player) => ev_OnCardChangeState?.Invoke(id, index, cardSlotState, player);
    public void OnCardChangeIndex(int id, int index, ePlayer player) => ev_OnCardChangeIndex?.Invoke(id, index, player);
}
