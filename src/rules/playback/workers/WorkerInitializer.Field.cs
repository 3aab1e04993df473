using GameModel;
using static GameEventsPlayer.EventRecorder;
using static GameEventsPlayer.eEventType;

namespace GameEventsPlayer;

public static partial class WorkerInitializer
{
    static IWorker[] CardStacks()
    {
        return
        [
            On<CardStackEvents.dOnCardChangeState>(CARD_STACK_ON_CARD_CHANGE_STATE, "ID INDEX CARD_SLOT_STATE PLAYER",
                (ev, on) => ev.ev_OnCardChangeState += on, (ev, on) => ev.ev_OnCardChangeState -= on,
                to => (id, index, cardSlotState, player) => to.Record(id, index, Member(cardSlotState), Member(player)),
                (ev, at) => ev.OnCardChangeState(at.Int(0), at.Int(1), at.Member<eCardSlot>(2), at.Member<ePlayer>(3))),
            On<CardStackEvents.dOnCardCreate>(CARD_STACK_ON_CARD_CREATE, "ID INDEX CARD_INFO PLAYER CARD_SLOT_STATE",
                (ev, on) => ev.ev_OnCardCreate += on, (ev, on) => ev.ev_OnCardCreate -= on,
                to => (id, index, cardInfo, player, cardSlotState) => to.Record(id, index, cardInfo.Serialize(), Member(player), Member(cardSlotState)),
                (ev, at) =>
                {
                    if (at.Message(2) is { } cardInfo)
                        ev.OnCardCreate(at.Int(0), at.Int(1), new CardInfo(cardInfo), at.Member<ePlayer>(3), at.Member<eCardSlot>(4));
                }),
            On<CardStackEvents.dOnCardChangeIndex>(CARD_STACK_ON_CARD_CHANGE_INDEX, "ID INDEX PLAYER",
                (ev, on) => ev.ev_OnCardChangeIndex += on, (ev, on) => ev.ev_OnCardChangeIndex -= on,
                to => (id, index, player) => to.Record(id, index, Member(player)),
                (ev, at) => ev.OnCardChangeIndex(at.Int(0), at.Int(1), at.Member<ePlayer>(2))),
            On<CardStackEvents.dOnCardStackCreate>(CARD_STACK_ON_CARD_STACK_CREATE, "COUNT FIXED_DECK_COUNT PLAYER",
                (ev, on) => ev.ev_OnCardStackCreate += on, (ev, on) => ev.ev_OnCardStackCreate -= on,
                to => (count, fixedDeckCardsCount, player) => to.Record(count, fixedDeckCardsCount, Member(player)),
                (ev, at) => ev.OnCardStackCreate(at.Int(0), at.Int(1), at.Member<ePlayer>(2))),
        ];

        static IWorker On<T>(eEventType type, string keys, Action<ICardStackEvents, T> connect, Action<ICardStackEvents, T> disconnect, Func<EventRecorder, T> record, Action<ICardStackEventsWrite, NodeData> raise, float time = 0) where T : Delegate =>
            new EventWorker<ICardStackEvents, ICardStackEventsWrite, T>(type, keys, connect, disconnect, record, raise, time);
    }

    static IWorker[] Cells()
    {
        return
        [
            On<CellEvents.dOnCreate>(CELL_ON_CREATE, "ID SHOW_ITERATIONS_COUNT PLAYER CELL_TYPE DEFAULT_DAMAGE X Y",
                (ev, on) => ev.ev_OnCreate += on, (ev, on) => ev.ev_OnCreate -= on,
                to => (id, showIterationsCount, player, cellType, defaultDamage, x, y) => to.Record(id, showIterationsCount, Member(player), Member(cellType), defaultDamage, x, y),
                (ev, at) => ev.OnCreate(at.Int(0), at.Int(1), at.Member<ePlayer>(2), at.Member<eCell>(3), at.Float(4), at.Int(5), at.Int(6))),
            On<CellEvents.dOnDestroy>(CELL_ON_DESTROY, "ID",
                (ev, on) => ev.ev_OnDestroy += on, (ev, on) => ev.ev_OnDestroy -= on,
                to => id => to.Record(id),
                (ev, at) => ev.OnDestroy(at.Int(0))),
            On<CellEvents.dOnHunterTrapActivate>(CELL_ON_HUNTER_TRAP_ACTIVATE, "ID",
                (ev, on) => ev.ev_OnHunterTrapActivate += on, (ev, on) => ev.ev_OnHunterTrapActivate -= on,
                to => id => to.Record(id),
                (ev, at) => ev.OnHunterTrapActivate(at.Int(0))),
            On<CellEvents.dOnSceletonGraveActivate>(CELL_ON_SCELETON_GRAVE_ACTIVATE, "ID",
                (ev, on) => ev.ev_OnSceletonGraveActivate += on, (ev, on) => ev.ev_OnSceletonGraveActivate -= on,
                to => id => to.Record(id),
                (ev, at) => ev.OnSceletonGraveActivate(at.Int(0))),
            On<CellEvents.dOnFlameFireActivate>(CELL_ON_FLAME_FIRE_ACTIVATE, "ID CARD_ID",
                (ev, on) => ev.ev_OnFlameFireActivate += on, (ev, on) => ev.ev_OnFlameFireActivate -= on,
                to => (id, cardId) => to.Record(id, cardId),
                (ev, at) => ev.OnFlameFireActivate(at.Int(0), at.Int(1))),
            On<CellEvents.dOnMineBlow>(CELL_ON_MINE_BLOW, "ID",
                (ev, on) => ev.ev_OnMineBlow += on, (ev, on) => ev.ev_OnMineBlow -= on,
                to => id => to.Record(id),
                (ev, at) => ev.OnMineBlow(at.Int(0))),
            On<CellEvents.dOnTrap>(CELL_ON_TRAP, "ID",
                (ev, on) => ev.ev_OnTrap += on, (ev, on) => ev.ev_OnTrap -= on,
                to => id => to.Record(id),
                (ev, at) => ev.OnTrap(at.Int(0))),
            On<CellEvents.dOnMoveTrap>(CELL_ON_MOVE_TRAP, "ID",
                (ev, on) => ev.ev_OnMoveTrap += on, (ev, on) => ev.ev_OnMoveTrap -= on,
                to => id => to.Record(id),
                (ev, at) => ev.OnMoveTrap(at.Int(0))),
            On<CellEvents.dOnUpdateLiveSteps>(CELL_ON_UPDATE_LIVE_STEPS, "ID STEPS",
                (ev, on) => ev.ev_OnUpdateLiveSteps += on, (ev, on) => ev.ev_OnUpdateLiveSteps -= on,
                to => (id, steps) => to.Record(id, steps),
                (ev, at) => ev.UpdateLiveSteps(at.Int(0), at.Int(1))),
        ];

        static IWorker On<T>(eEventType type, string keys, Action<ICellEvents, T> connect, Action<ICellEvents, T> disconnect, Func<EventRecorder, T> record, Action<ICellEventsWrite, NodeData> raise, float time = 0) where T : Delegate =>
            new EventWorker<ICellEvents, ICellEventsWrite, T>(type, keys, connect, disconnect, record, raise, time);
    }

    static IWorker[] HolidayObjects()
    {
        return
        [
            On<HolidayEvents.dOnCreate>(HOLIDAY_OBJ_ON_CREATE, "ID OBJ_TYPE X Y",
                (ev, on) => ev.ev_OnCreate += on, (ev, on) => ev.ev_OnCreate -= on,
                to => (id, objType, x, y) => to.Record(id, Member(objType), x, y),
                (ev, at) => ev.OnCreate(at.Int(0), at.Member<eHolidayEventObj>(1), at.Int(2), at.Int(3))),
            On<HolidayEvents.dOnDestroy>(HOLIDAY_OBJ_ON_DESTROY, "ID",
                (ev, on) => ev.ev_OnDestroy += on, (ev, on) => ev.ev_OnDestroy -= on,
                to => id => to.Record(id),
                (ev, at) => ev.OnDestroy(at.Int(0))),
            On<HolidayEvents.dOnPlayerTake>(HOLIDAY_OBJ_ON_PLAYER_TAKE, "ID PLAYER OBJ_TYPE X Y",
                (ev, on) => ev.ev_OnPlayerTake += on, (ev, on) => ev.ev_OnPlayerTake -= on,
                to => (id, player, objType, x, y) => to.Record(id, Member(player), Member(objType), x, y),
                (ev, at) => ev.OnPlayerTake(at.Int(0), at.Member<ePlayer>(1), at.Member<eHolidayEventObj>(2), at.Int(3), at.Int(4))),
            On<HolidayEvents.dOnMagicStonesTake>(HOLIDAY_OBJ_ON_TAKE_MAGIC_STONE, "PLAYER STONE_TYPE",
                (ev, on) => ev.ev_OnMagicStonesTake += on, (ev, on) => ev.ev_OnMagicStonesTake -= on,
                to => (player, magicStone) => to.Record(Member(player), Member(magicStone)),
                (ev, at) => ev.OnMagicStonesTake(at.Member<ePlayer>(0), at.Member<eMagicStones>(1))),
        ];

        static IWorker On<T>(eEventType type, string keys, Action<IHolidayEvents, T> connect, Action<IHolidayEvents, T> disconnect, Func<EventRecorder, T> record, Action<IHolidayEventsWrite, NodeData> raise, float time = 0) where T : Delegate =>
            new EventWorker<IHolidayEvents, IHolidayEventsWrite, T>(type, keys, connect, disconnect, record, raise, time);
    }
}
