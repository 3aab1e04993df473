using GameModel;
using static GameEventsPlayer.EventRecorder;
using static GameEventsPlayer.eEventType;

namespace GameEventsPlayer;

/// <summary>
/// Creates the workers that record and replay the events of a battle. Most of them are generated from the declarations of the
/// events.
/// </summary>
public static class WorkerInitializer
{
    public static void InitDefault(IWorkersStack workerStack)
    {
        foreach (var worker in (IWorker[])[
            .. BloodsuckerEvents.Workers(), .. CardEvents.Workers(), .. CardStackEvents.Workers(), .. CellEvents.Workers(), .. TurnEvents.Workers(),
            .. ManaContainerEvents.Workers(), .. UltimatesEvents.Workers(), .. HolidayEvents.Workers(), .. CreateSpecialWorkers()])
            workerStack.Register(worker);
    }

    /// <summary>Creates the workers for events with complex values, and for events that determine the structure of the recording.</summary>
    static IWorker[] CreateSpecialWorkers() =>
    [
        new EventWorker<ICardStackEvents, ICardStackEventsWrite, CardStackEvents.dOnCardCreate>(CARD_STACK_ON_CARD_CREATE, "ID INDEX CARD_INFO PLAYER CARD_SLOT_STATE",
            (ev, on) => ev.ev_OnCardCreate += on, (ev, on) => ev.ev_OnCardCreate -= on,
            to => (id, index, cardInfo, player, cardSlotState) => to.Record(id, index, cardInfo.Serialize(), Member(player), Member(cardSlotState)),
            (ev, at) =>
            {
                if (at.Message(2) is { } cardInfo)
                    ev.OnCardCreate(at.Int(0), at.Int(1), new CardInfo(cardInfo), at.Member<ePlayer>(3), at.Member<eCardSlot>(4));
            }),
        Turn<TurnEvents.dOnCardsCanMakeMoves>(TURN_ON_IDENTIFY_MOVING_CARDS, "CARDS_ARRAY",
            (ev, on) => ev.ev_OnCardsCanMakeMoves += on, (ev, on) => ev.ev_OnCardsCanMakeMoves -= on,
            to => cards => to.Record(MovingCardMessage.Write(cards)),
            (ev, at) => ev.OnCardsCanMakeMoves(MovingCardMessage.Read(at.Array(0)))),
        Turn<TurnEvents.dOnTurnCommandStart>(TURN_ON_TURN_COMMAND_START, "COMMAND_TYPE",
            (ev, on) => ev.ev_OnTurnCommandStart += on, (ev, on) => ev.ev_OnTurnCommandStart -= on,
            to => commandType =>
            {
                to.TurnContainer.AppCommand(CommandTimeConfig.GetIterationTime(commandType));
                to.Record(Member(commandType));
            },
            (ev, at) => ev.OnTurnCommandStart(at.Member<eTurnCommand>(0))),
        Turn<TurnEvents.dOnTurnCommandIteration>(TURN_ON_TURN_COMMAND_ITERATION, "",
            (ev, on) => ev.ev_OnTurnCommandIteration += on, (ev, on) => ev.ev_OnTurnCommandIteration -= on,
            to => () =>
            {
                to.TurnContainer.AppIteration();
                to.Record();
            },
            (ev, at) => ev.OnTurnCommandIteration()),
        Turn<TurnEvents.dOnTurnCommandIterationResult>(TURN_ON_TURN_COMMAND_ITERATION_RESULT, "IS_SOME_WORK_DONE",
            (ev, on) => ev.ev_OnTurnCommandIterationResult += on, (ev, on) => ev.ev_OnTurnCommandIterationResult -= on,
            to => isSomeWorkDone =>
            {
                to.TurnContainer.AppIterationResult(isSomeWorkDone);
                to.Record(isSomeWorkDone);
            },
            (ev, at) => ev.OnTurnCommandIterationResult(at.Bool(0))),
    ];

    static IWorker Turn<T>(eEventType type, string keys, Action<ITurnEvents, T> connect, Action<ITurnEvents, T> disconnect, Func<EventRecorder, T> record, Action<ITurnEventsWrite, NodeData> raise) where T : Delegate =>
        new EventWorker<ITurnEvents, ITurnEventsWrite, T>(type, keys, connect, disconnect, record, raise);
}
