namespace GameModel;

/// <summary>Base class of effects that restrict their card for a number of turns. The turns of both players are counted.</summary>
/// <param name="isEndAnnouncedFirst">
/// Order of the last two events: true to send the end of the effect first, false to send the number of remaining turns first.
/// </param>
public abstract class TimedRestraint(SoulLocks locks, bool isEndAnnouncedFirst = false) : Restraint(locks)
{
    public new enum eMsg
    {
        WAITING_PLAYER_TURN,
    }

    /// <summary>Number of remaining turns after the current one.</summary>
    protected int m_WaitingPlayerTurns;

    /// <param name="waitingPlayerTurns">Number of turns that the effect lasts after the current one.</param>
    public virtual void Init(int waitingPlayerTurns)
    {
        m_WaitingPlayerTurns = waitingPlayerTurns;
        Enable_w();
    }

    protected override void SnapshotFields_w(SnapshotFields state) => state.WithKeys<eMsg>().Int(eMsg.WAITING_PLAYER_TURN, ref m_WaitingPlayerTurns);

    protected void SendLiveTurns() => pr_Events.UpdateLiveSteps(GetId(), m_WaitingPlayerTurns);

    /// <summary>Called when the effect starts, and again when a frozen card thaws, because a freeze can disable this effect.</summary>
    protected override void Enable_w()
    {
        base.Enable_w();
        SendLiveTurns();
    }

    /// <summary>Sends the creation event again. Then sends the number of remaining turns, because the creation event doesn't contain it.</summary>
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
        if (isOver && isEndAnnouncedFirst)
            Dispose();
        m_WaitingPlayerTurns--;
        SendLiveTurns();
        if (isOver)
            Dispose();
    }
}
