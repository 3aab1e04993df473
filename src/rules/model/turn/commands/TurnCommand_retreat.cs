namespace GameModel;

/// <summary>The phase after an attack in which the attacking card can retreat.</summary>
public sealed class TurnCommand_retreat() : TurnCommand(eTurnCommand.RETREAT, eServerLogicProfilerStage.MODEL_TURN_CMD_RETREAT);
