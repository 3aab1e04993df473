namespace GameModel;

/// <summary>Asks the caller of the simulation, for example a room, whether the player's turn ends now.</summary>
public sealed class TurnCommand_simulationQuestion(Model.dOnSimulateQuestions strategy) : TurnCommand(eTurnCommand.SIMULATION_QUESTION, eServerLogicProfilerStage.MODEL_TURN_CMD_SIMULATION_QUESTION)
{
    protected override eTurnCommandResult Execute_w()
    {
        var turn = GetTurnContext();
        var isEndUserTurn = strategy(turn.GetMovingCards()).pr_IsEndUserTurn;
        turn.pr_IsEndUserTurn = isEndUserTurn;
        turn.SetCanAddMissingCards(isEndUserTurn);
        if (isEndUserTurn)
            GetModelContext().GetLockedCardsManager().UnlockAll();
        return eTurnCommandResult.DO_NOTHING;
    }
}
