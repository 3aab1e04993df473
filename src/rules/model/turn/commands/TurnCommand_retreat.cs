namespace GameModel;

/// <summary>The time in which cards on the field retreat.</summary>
public sealed class TurnCommand_retreat() : TurnCommand(eTurnCommand.RETREAT, eServerLogicProfilerStage.MODEL_TURN_CMD_RETREAT);
