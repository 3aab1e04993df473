namespace GameModel;

/// <summary>The time in which cards on the field strike back.</summary>
public sealed class TurnCommand_counterattack() : TurnCommand(eTurnCommand.COUNTERATTACK, eServerLogicProfilerStage.MODEL_TURN_CMD_COUNTER_ATTACK);
