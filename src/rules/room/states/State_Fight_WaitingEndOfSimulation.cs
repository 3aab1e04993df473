namespace GameRoom;

/// <summary>Waits while both players watch what has just happened, such as a move or the dealing of cards.</summary>
public sealed class State_Fight_WaitingEndOfSimulation(float waitingTime, ePlayer playerWhoMakeNextTurn, bool isStartNewTurn) : State_FightWaiting(eGameRoomStates.FIGHT_WAITING_END_OF_SIMULATION)
{
    protected override void Init_w()
    {
        base.Init_w();
        using var stage = new Stage(GetContext(), eServerLogicProfilerStage.STATE_FIGHT_WAITINGENDOFSIMULATION_INIT);
        Wait(waitingTime, OnEnd);
    }

    void OnEnd()
    {
        var switches = GetContext().pr_GameRoom.pr_Environment.pr_TutorialSwitches;
        if (switches.m_IsOpponentDealtFirst)
        {
            switches.m_IsOpponentDealtFirst = false;
            GetManager().ChangeState(new State_Tutorial1OpponentCards());
        }
        else if (isStartNewTurn || !switches.pr_IsPausing)
            GetManager().ChangeState(new State_Fight_WaitingPlayerAction(playerWhoMakeNextTurn, isStartNewTurn));
        else
            GetManager().ChangeState(new State_Tutorial5Battle());
    }
}
