namespace GameModel;

/// <summary>Makes clients show the message about doubled mana, but changes nothing in the rules. No room uses this command.</summary>
public sealed class TurnCommand_additionalCardsOnField() : TurnCommand(eTurnCommand.INC_CARDS_ON_FIELD, eServerLogicProfilerStage.MODEL_TURN_CMD_ADDITIONAL_CARDS_ON_FIELD);
