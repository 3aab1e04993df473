namespace GameModel;

/// <summary>The time for what the field does before a player's turn ends. Left out when the turn goes on.</summary>
public sealed class TurnCommand_preEndPlayerTurn() : TurnCommand(eTurnCommand.PRE_END_PLAYER_TURN, eServerLogicProfilerStage.MODEL_TURN_CMD_PRE_END_PLAYER_TURN)
{
    protected override bool IsNeedToExecute_w() => GetTurnContext().pr_IsEndUserTurn;
}
