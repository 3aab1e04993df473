namespace GameModel;

/// <summary>The phase after an attack in which cards that were hit can strike back.</summary>
public sealed class TurnCommand_counterattack() : TurnCommand(eTurnCommand.COUNTERATTACK, eServerLogicProfilerStage.MODEL_TURN_CMD_COUNTER_ATTACK);
