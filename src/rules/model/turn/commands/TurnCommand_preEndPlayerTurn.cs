namespace GameModel;

/// <summary>The phase in which objects on the field can act before the end of a player's turn. Skipped if his turn continues.</summary>
public sealed class TurnCommand_preEndPlayerTurn() : TurnCommand(eTurnCommand.PRE_END_PLAYER_TURN, eServerLogicProfilerStage.MODEL_TURN_CMD_PRE_END_PLAYER_TURN)
{
    protected override bool IsNeedToExecute_w() => GetTurnContext().pr_IsEndUserTurn;
}
