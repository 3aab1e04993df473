namespace GameModel;

/// <summary>Has no effect on the rules: it only makes clients show a message. No room uses it.</summary>
public sealed class TurnCommand_additionalCardsOnField() : TurnCommand(eTurnCommand.INC_CARDS_ON_FIELD, eServerLogicProfilerStage.MODEL_TURN_CMD_ADDITIONAL_CARDS_ON_FIELD);
