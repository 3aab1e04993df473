using GameModel;
using static GameEventsPlayer.EventRecorder;
using static GameEventsPlayer.eEventType;

namespace GameEventsPlayer;

public static partial class WorkerInitializer
{
    static IWorker[] Turns()
    {
        return
        [
            On<TurnEvents.dOnSimulateStaticCreation>(TURN_ON_SIMULATE_STATIC_CREATION, "FIELD_WIDTH FIELD_HEIGHT",
                (ev, on) => ev.ev_OnSimulateStaticCreation += on, (ev, on) => ev.ev_OnSimulateStaticCreation -= on,
                to => (fieldWidth, fieldHeight) => to.Record(fieldWidth, fieldHeight),
                (ev, at) => ev.OnSimulateStaticCreation(at.Int(0), at.Int(1))),
            On<TurnEvents.dOnPlayerTurnStart>(TURN_ON_PLAYER_TURN_START, "PLAYER",
                (ev, on) => ev.ev_OnPlayerTurnStart += on, (ev, on) => ev.ev_OnPlayerTurnStart -= on,
                to => player => to.Record(Member(player)),
                (ev, at) => ev.OnPlayerTurnStart(at.Member<ePlayer>(0))),
            On<TurnEvents.dOnPlayerTurnEnd>(TURN_ON_PLAYER_TURN_END, "PLAYER",
                (ev, on) => ev.ev_OnPlayerTurnEnd += on, (ev, on) => ev.ev_OnPlayerTurnEnd -= on,
                to => player => to.Record(Member(player)),
                (ev, at) => ev.OnPlayerTurnEnd(at.Member<ePlayer>(0))),
            On<TurnEvents.dOnPlayerAttack>(TURN_ON_TURN_PLAYER_ATTACK, "",
                (ev, on) => ev.ev_OnPlayerAttack += on, (ev, on) => ev.ev_OnPlayerAttack -= on,
                to => () => to.Record(),
                (ev, at) => ev.OnPlayerAttack()),
            On<TurnEvents.dOnTurnCommandEnd>(TURN_ON_TURN_COMMAND_END, "",
                (ev, on) => ev.ev_OnTurnCommandEnd += on, (ev, on) => ev.ev_OnTurnCommandEnd -= on,
                to => () => to.Record(),
                (ev, at) => ev.OnTurnCommandEnd()),
            On<TurnEvents.dOnTurnCommandIteration>(TURN_ON_TURN_COMMAND_ITERATION, "",
                (ev, on) => ev.ev_OnTurnCommandIteration += on, (ev, on) => ev.ev_OnTurnCommandIteration -= on,
                to => () =>
                {
                    to.TurnContainer.AppIteration();
                    to.Record();
                },
                (ev, at) => ev.OnTurnCommandIteration()),
            On<TurnEvents.dOnTurnCommandIterationResult>(TURN_ON_TURN_COMMAND_ITERATION_RESULT, "IS_SOME_WORK_DONE",
                (ev, on) => ev.ev_OnTurnCommandIterationResult += on, (ev, on) => ev.ev_OnTurnCommandIterationResult -= on,
                to => isSomeWorkDone =>
                {
                    to.TurnContainer.AppIterationResult(isSomeWorkDone);
                    to.Record(isSomeWorkDone);
                },
                (ev, at) => ev.OnTurnCommandIterationResult(at.Bool(0))),
            On<TurnEvents.dOnTurnCommandStart>(TURN_ON_TURN_COMMAND_START, "COMMAND_TYPE",
                (ev, on) => ev.ev_OnTurnCommandStart += on, (ev, on) => ev.ev_OnTurnCommandStart -= on,
                to => commandType =>
                {
                    to.TurnContainer.AppCommand(CommandTimeConfig.GetIterationTime(commandType));
                    to.Record(Member(commandType));
                },
                (ev, at) => ev.OnTurnCommandStart(at.Member<eTurnCommand>(0))),
            On<TurnEvents.dOnTurnEnd>(TURN_ON_TURN_END, "",
                (ev, on) => ev.ev_OnTurnEnd += on, (ev, on) => ev.ev_OnTurnEnd -= on,
                to => () => to.Record(),
                (ev, at) => ev.OnTurnEnd()),
            On<TurnEvents.dOnTurnStart>(TURN_ON_TURN_START, "",
                (ev, on) => ev.ev_OnTurnStart += on, (ev, on) => ev.ev_OnTurnStart -= on,
                to => () => to.Record(),
                (ev, at) => ev.OnTurnStart()),
            On<TurnEvents.dOnCardsCanMakeMoves>(TURN_ON_IDENTIFY_MOVING_CARDS, "CARDS_ARRAY",
                (ev, on) => ev.ev_OnCardsCanMakeMoves += on, (ev, on) => ev.ev_OnCardsCanMakeMoves -= on,
                to => cards => to.Record(MovingCardMessage.Write(cards)),
                (ev, at) => ev.OnCardsCanMakeMoves(MovingCardMessage.Read(at.Array(0)))),
            On<TurnEvents.dOnStartFight>(TURN_ON_START_FIGHT, "",
                (ev, on) => ev.ev_OnStartFight += on, (ev, on) => ev.ev_OnStartFight -= on,
                to => () => to.Record(),
                (ev, at) => ev.OnStartFight()),
            On<TurnEvents.dOnUpdateIterationsNum>(TURN_ON_UPDATE_ITERATIONS_NUM, "ITER_NUM",
                (ev, on) => ev.ev_OnUpdateIterationsNum += on, (ev, on) => ev.ev_OnUpdateIterationsNum -= on,
                to => iterNum => to.Record(iterNum),
                (ev, at) => ev.OnUpdateIterationsNum(at.Int(0))),
        ];

        static IWorker On<T>(eEventType type, string keys, Action<ITurnEvents, T> connect, Action<ITurnEvents, T> disconnect, Func<EventRecorder, T> record, Action<ITurnEventsWrite, NodeData> raise, float time = 0) where T : Delegate =>
            new EventWorker<ITurnEvents, ITurnEventsWrite, T>(type, keys, connect, disconnect, record, raise, time);
    }

    static IWorker[] ManaContainers()
    {
        return
        [
            On<ManaContainerEvents.dManaValueOnSimulationStart>(MANA_CONTAINER_MANA_VALUE_ON_SIMULATION_START, "PLAYER MANA_VALUE MAX_MANA_VALUE",
                (ev, on) => ev.ev_ManaValueOnSimulationStart += on, (ev, on) => ev.ev_ManaValueOnSimulationStart -= on,
                to => (player, value, maxManaCount) => to.Record(Member(player), value, maxManaCount),
                (ev, at) => ev.ManaValueOnSimulationStart(at.Member<ePlayer>(0), at.Float(1), at.Float(2))),
            On<ManaContainerEvents.dOnCardIncMana>(MANA_CONTAINER_ON_CARD_INC_MANA, "CARD_ID PLAYER INC_MANA_COUNT",
                (ev, on) => ev.ev_OnCardIncMana += on, (ev, on) => ev.ev_OnCardIncMana -= on,
                to => (cardId, player, incManaCount) => to.Record(cardId, Member(player), incManaCount),
                (ev, at) => ev.OnCardIncMana(at.Int(0), at.Member<ePlayer>(1), at.Float(2))),
            On<ManaContainerEvents.dOnManaIsFull>(MANA_CONTAINER_ON_MANA_IS_FULL, "PLAYER IS_MANA_FULL",
                (ev, on) => ev.ev_OnManaIsFull += on, (ev, on) => ev.ev_OnManaIsFull -= on,
                to => (player, isFull) => to.Record(Member(player), isFull),
                (ev, at) => ev.OnManaIsFull(at.Member<ePlayer>(0), at.Bool(1))),
        ];

        static IWorker On<T>(eEventType type, string keys, Action<IManaContainerEvents, T> connect, Action<IManaContainerEvents, T> disconnect, Func<EventRecorder, T> record, Action<IManaContainerEventsWrite, NodeData> raise, float time = 0) where T : Delegate =>
            new EventWorker<IManaContainerEvents, IManaContainerEventsWrite, T>(type, keys, connect, disconnect, record, raise, time);
    }

    static IWorker[] Ultimates()
    {
        return
        [
            On<UltimatesEvents.dOnStartUltimate>(ULTIMATE_START, "PLAYER ULT",
                (ev, on) => ev.ev_OnStartUltimate += on, (ev, on) => ev.ev_OnStartUltimate -= on,
                to => (player, ult) => to.Record(Member(player), Member(ult)),
                (ev, at) => ev.OnStartUltimate(at.Member<ePlayer>(0), at.Member<eUltimate>(1))),
            On<UltimatesEvents.dOnEndUltimate>(ULTIMATE_END, "PLAYER ULT",
                (ev, on) => ev.ev_OnEndUltimate += on, (ev, on) => ev.ev_OnEndUltimate -= on,
                to => (player, ult) => to.Record(Member(player), Member(ult)),
                (ev, at) => ev.OnEndUltimate(at.Member<ePlayer>(0), at.Member<eUltimate>(1))),
            On<UltimatesEvents.dOnStartAttack>(ULTIMATE_METEOR_RAIN_START_ATTACK, "PLAYER",
                (ev, on) => ev.ev_OnStartAttack += on, (ev, on) => ev.ev_OnStartAttack -= on,
                to => player => to.Record(Member(player)),
                (ev, at) => ev.OnStartAttack(at.Member<ePlayer>(0))),
            On<UltimatesEvents.dOnPoisonSpikesFlyToPos>(ULTIMATE_POISON_SPIKES_FLY_TO_POS, "PLAYER POS_X POS_Y",
                (ev, on) => ev.ev_OnPoisonSpikesFlyToPos += on, (ev, on) => ev.ev_OnPoisonSpikesFlyToPos -= on,
                to => (player, pos) => to.Record(Member(player), pos.x, pos.y),
                (ev, at) => ev.OnPoisonSpikesFlyToPos(at.Member<ePlayer>(0), at.Pos(1))),
            On<UltimatesEvents.dOnMineFlyToPos>(ULTIMATE_MINE_FLY_TO_POS, "PLAYER POS_X POS_Y",
                (ev, on) => ev.ev_OnMineFlyToPos += on, (ev, on) => ev.ev_OnMineFlyToPos -= on,
                to => (player, pos) => to.Record(Member(player), pos.x, pos.y),
                (ev, at) => ev.OnMineFlyToPos(at.Member<ePlayer>(0), at.Pos(1))),
            On<UltimatesEvents.dOnHavenWrathAttackToPos>(ULTIMATE_HAVEN_WRATH_ATTACK_TO_POS, "PLAYER POS_X POS_Y",
                (ev, on) => ev.ev_OnHavenWrathAttackToPos += on, (ev, on) => ev.ev_OnHavenWrathAttackToPos -= on,
                to => (player, pos) => to.Record(Member(player), pos.x, pos.y),
                (ev, at) => ev.OnHavenWrathAttackToPos(at.Member<ePlayer>(0), at.Pos(1))),
            On<UltimatesEvents.dOnMeteorRainAttack>(ULTIMATE_METEOR_RAIN_ATTACK, "PLAYER POS_X POS_Y MOVE_ITERATIONS_COUNT",
                (ev, on) => ev.ev_OnMeteorRainAttack += on, (ev, on) => ev.ev_OnMeteorRainAttack -= on,
                to => (player, pos, moveIterationsCount) => to.Record(Member(player), pos.x, pos.y, moveIterationsCount),
                (ev, at) => ev.OnMeteorRainAttack(at.Member<ePlayer>(0), at.Pos(1), at.Int(3))),
            On<UltimatesEvents.dOnStartMeteorRain>(ULTIMATE_START_METEOR_RAIN, "",
                (ev, on) => ev.ev_OnStartMeteorRain += on, (ev, on) => ev.ev_OnStartMeteorRain -= on,
                to => () => to.Record(),
                (ev, at) => ev.OnStartMeteorRain()),
        ];

        static IWorker On<T>(eEventType type, string keys, Action<IUltimatesEvents, T> connect, Action<IUltimatesEvents, T> disconnect, Func<EventRecorder, T> record, Action<IUltimatesEventsWrite, NodeData> raise, float time = 0) where T : Delegate =>
            new EventWorker<IUltimatesEvents, IUltimatesEventsWrite, T>(type, keys, connect, disconnect, record, raise, time);
    }
}
