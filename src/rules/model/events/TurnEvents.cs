namespace GameModel;

/// <summary>What a turn does: its commands, iterations and player turns.</summary>
public sealed class TurnEvents : ITurnEvents, ITurnEventsWrite
{
    public delegate void dOnSimulateStaticCreation(int fieldWidth, int fieldHeight);
    public delegate void dOnPlayerTurnStart(ePlayer player);
    public delegate void dOnPlayerTurnEnd(ePlayer player);
    public delegate void dOnPlayerAttack();
    public delegate void dOnTurnStart();
    public delegate void dOnTurnEnd();
    public delegate void dOnTurnCommandStart(eTurnCommand commandType);
    public delegate void dOnTurnCommandEnd();
    public delegate void dOnTurnCommandIteration();
    public delegate void dOnTurnCommandIterationResult(bool isSomeWorkDone);
    public delegate void dOnCardsCanMakeMoves(IMovingCard[] cards);
    public delegate void dOnUpdateIterationsNum(int iterNum);
    public delegate void dOnStartFight();

    public event dOnSimulateStaticCreation? ev_OnSimulateStaticCreation;
    public event dOnPlayerTurnStart? ev_OnPlayerTurnStart;
    public event dOnPlayerTurnEnd? ev_OnPlayerTurnEnd;
    public event dOnPlayerAttack? ev_OnPlayerAttack;
    public event dOnTurnStart? ev_OnTurnStart;
    public event dOnTurnEnd? ev_OnTurnEnd;
    public event dOnTurnCommandStart? ev_OnTurnCommandStart;
    public event dOnTurnCommandEnd? ev_OnTurnCommandEnd;
    public event dOnTurnCommandIteration? ev_OnTurnCommandIteration;
    public event dOnTurnCommandIterationResult? ev_OnTurnCommandIterationResult;
    public event dOnCardsCanMakeMoves? ev_OnCardsCanMakeMoves;
    public event dOnUpdateIterationsNum? ev_OnUpdateIterationsNum;
    public event dOnStartFight? ev_OnStartFight;

    public void OnSimulateStaticCreation(int fieldWidth, int fieldHeight) => ev_OnSimulateStaticCreation?.Invoke(fieldWidth, fieldHeight);
    public void OnPlayerTurnStart(ePlayer player) => ev_OnPlayerTurnStart?.Invoke(player);
    public void OnPlayerTurnEnd(ePlayer player) => ev_OnPlayerTurnEnd?.Invoke(player);
    public void OnPlayerAttack() => ev_OnPlayerAttack?.Invoke();
    public void OnTurnStart() => ev_OnTurnStart?.Invoke();
    public void OnTurnEnd() => ev_OnTurnEnd?.Invoke();
    public void OnTurnCommandStart(eTurnCommand commandType) => ev_OnTurnCommandStart?.Invoke(commandType);
    public void OnTurnCommandEnd() => ev_OnTurnCommandEnd?.Invoke();
    public void OnTurnCommandIteration() => ev_OnTurnCommandIteration?.Invoke();
    public void OnTurnCommandIterationResult(bool isSomeWorkDone) => ev_OnTurnCommandIterationResult?.Invoke(isSomeWorkDone);
    public void OnCardsCanMakeMoves(IMovingCard[] cards) => ev_OnCardsCanMakeMoves?.Invoke(cards);
    public void OnUpdateIterationsNum(int iterNum) => ev_OnUpdateIterationsNum?.Invoke(iterNum);
    public void OnStartFight() => ev_OnStartFight?.Invoke();
}
