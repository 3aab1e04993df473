namespace GameModel;

/// <summary>Marks overtime for those who watch the battle; the rules stay as they are.</summary>
public sealed class TurnCommand_additionalCardsOnField() : TurnCommand(eTurnCommand.INC_CARDS_ON_FIELD, eServerLogicProfilerStage.MODEL_TURN_CMD_ADDITIONAL_CARDS_ON_FIELD);
