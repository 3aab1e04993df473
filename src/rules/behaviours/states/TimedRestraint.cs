namespace GameModel;

/// <summary>The base of restraints that end after a number of player turns, those of both players counted.</summary>
/// <param name="isEndToldFirst">Observers hear of the end before they hear of the last count.</param>
public abstract class TimedRestraint(SoulLocks locks, bool isEndToldFirst = false) : Restraint(locks)
{
    public new enum eMsg
    {
        WAITING_PLAYER_TURN,
    }

    protected int m_WaitingPlayerTurns;

    /// <param name="waitingPlayerTurns">How many turns pass after the present one.</param>
    public virtual void Init(int waitingPlayerTurns)
    {
        m_WaitingPlayerTurns = waitingPlayerTurns;
        Enable_w();
    }

    protected override void OwnState_w(OwnState state) => state.Of<eMsg>().Int(eMsg.WAITING_PLAYER_TURN, ref m_WaitingPlayerTurns);

    protected void SendLiveTurns() => pr_Events.UpdateLiveSteps(GetId(), m_WaitingPlayerTurns);

    /// <summary>Also when the ice that had parked it melts.</summary>
    protected override void Enable_w()
    {
        base.Enable_w();
        SendLiveTurns();
    }

    /// <summary>Who joins late sees its mark too.</summary>
    protected override void OnEventSimulateStaticCreation_w()
    {
        base.OnEventSimulateStaticCreation_w();
        SendLiveTurns();
    }

    protected override void StartCommand_w(eTurnCommand commandType)
    {
        if (commandType != eTurnCommand.END_PLAYER_TURN)
            return;
        var isOver = m_WaitingPlayerTurns < 1;
        if (isOver && isEndToldFirst)
            Dispose();
        m_WaitingPlayerTurns--;
        SendLiveTurns();
        if (isOver)
            Dispose();
    }
}
