namespace GameModel;

/// <summary>Base class of effects that change a card's values, usually for a number of turns. The turns of both players are counted.</summary>
public abstract class TimedChange : Bloodsucker
{
    /// <summary>Value of <see cref="m_LifeTurns"/> for an effect without a time limit.</summary>
    protected const int UNLIMITED = -1;

    /// <summary>Number of remaining turns.</summary>
    protected int m_LifeTurns;

    protected void SendLiveTurns() => pr_Events.UpdateLiveSteps(GetId(), m_LifeTurns);

    /// <summary>Called when the number of remaining turns has decreased.</summary>
    protected virtual void OnTurnCounted_w() { }

    protected override void StartCommand_w(eTurnCommand commandType)
    {
        if (m_LifeTurns == UNLIMITED)
            return;
        switch (commandType)
        {
            case eTurnCommand.END_PLAYER_TURN when m_LifeTurns < 1:
                Dispose();
                break;
            // The number must not fall below 0, because -1 means no time limit. It is already 0 if a freeze has disabled the effect in its last turn.
            case eTurnCommand.START_PLAYER_TURN when m_LifeTurns > 0:
                m_LifeTurns--;
                OnTurnCounted_w();
                break;
        }
    }
}
