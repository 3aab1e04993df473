namespace GameModel;

/// <summary>What a turn does: its commands, iterations and player turns. Listeners subscribe here.</summary>
public interface ITurnEvents
{
    event TurnEvents.dOnSimulateStaticCreation? ev_OnSimulateStaticCreation;
    event TurnEvents.dOnPlayerTurnStart? ev_OnPlayerTurnStart;
    event TurnEvents.dOnPlayerTurnEnd? ev_OnPlayerTurnEnd;
    event TurnEvents.dOnPlayerAttack? ev_OnPlayerAttack;
    event TurnEvents.dOnTurnStart? ev_OnTurnStart;
    event TurnEvents.dOnTurnEnd? ev_OnTurnEnd;
    event TurnEvents.dOnTurnCommandStart? ev_OnTurnCommandStart;
    event TurnEvents.dOnTurnCommandEnd? ev_OnTurnCommandEnd;
    event TurnEvents.dOnTurnCommandIteration? ev_OnTurnCommandIteration;
    event TurnEvents.dOnTurnCommandIterationResult? ev_OnTurnCommandIterationResult;
    event TurnEvents.dOnCardsCanMakeMoves? ev_OnCardsCanMakeMoves;
    event TurnEvents.dOnUpdateIterationsNum? ev_OnUpdateIterationsNum;
    event TurnEvents.dOnStartFight? ev_OnStartFight;
}

/// <summary>The raising side of <see cref="ITurnEvents"/>.</summary>
public interface ITurnEventsWrite
{
    void OnSimulateStaticCreation(int fieldWidth, int fieldHeight);
    void OnPlayerTurnStart(ePlayer player);
    void OnPlayerTurnEnd(ePlayer player);
    void OnPlayerAttack();
    void OnTurnStart();
    void OnTurnEnd();
    void OnTurnCommandStart(eTurnCommand commandType);
    void OnTurnCommandEnd();
    void OnTurnCommandIteration();
    void OnTurnCommandIterationResult(bool isSomeWorkDone);
    void OnCardsCanMakeMoves(IMovingCard[] cards);
    void OnUpdateIterationsNum(int iterNum);
    void OnStartFight();
}
