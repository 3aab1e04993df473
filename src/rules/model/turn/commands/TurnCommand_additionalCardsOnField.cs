namespace GameModel;

/// <summary>Despite its name, adds no cards: it only makes clients show the message about doubled mana. No room uses this command.</summary>
public sealed class TurnCommand_additionalCardsOnField() : TurnCommand(eTurnCommand.INC_CARDS_ON_FIELD, eServerLogicProfilerStage.MODEL_TURN_CMD_ADDITIONAL_CARDS_ON_FIELD);
