namespace GameModel;

/// <summary>Doubles the mana that cards earn with their hits, for the rest of the battle.</summary>
public sealed class TurnCommand_incDropMana() : TurnCommand(eTurnCommand.INC_DROP_MANA, eServerLogicProfilerStage.MODEL_TURN_CMD_INC_DROP_MANA)
{
    const float DROP_MANA_MUL_COEF = 2;

    protected override eTurnCommandResult Execute_w()
    {
        GetModelContext().SetDropManaCoef(DROP_MANA_MUL_COEF);
        foreach (var card in GetModelContext().GetFieldWrite().GetAllCardsWrite())
            card.UpdateDropManaCount();
        return eTurnCommandResult.DO_NOTHING;
    }
}
