namespace GameModel;

/// <summary>The base of changes to a card's numbers that end after a number of player turns, those of both players counted.</summary>
public abstract class TimedChange : Bloodsucker
{
    /// <summary>In place of a number of turns.</summary>
    protected const int FOR_GOOD = -1;

    protected int m_LifeTurns;

    protected void SendLiveTurns() => pr_Events.UpdateLiveSteps(GetId(), m_LifeTurns);

    protected virtual void OnTurnCounted_w() { }

    protected override void StartCommand_w(eTurnCommand commandType)
    {
        if (m_LifeTurns == FOR_GOOD)
            return;
        switch (commandType)
        {
            case eTurnCommand.END_PLAYER_TURN when m_LifeTurns < 1:
                Dispose();
                break;
            // One that rested under ice in its last turn has no turn left to count, and must not come to last for good.
            case eTurnCommand.START_PLAYER_TURN when m_LifeTurns > 0:
                m_LifeTurns--;
                OnTurnCounted_w();
                break;
        }
    }
}
