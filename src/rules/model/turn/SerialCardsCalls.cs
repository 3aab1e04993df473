using Game;

namespace GameModel;

/// <summary>Cards that act one after the other, the poisoned ones first.</summary>
public sealed class SerialCardsCalls(Func<ICard_forCommands, eTurnCommandResult> strategy, ITurnContext turnContext, IModelContext_forCommands modelContext)
    : SerialCalls<ICard_forCommands>(strategy, turnContext, modelContext), ISerialCardsCalls
{
    protected override ICard_forCommands[] GetAll(IField_forCommands field) => field.GetAllCardsWrite();
    protected override ePlayer GetPlayer(ICard_forCommands card) => card.GetPlayer();
    protected override bool IsUrgent(ICard_forCommands card) => card.IsContainsBloodsucker(eBloodsucker.POISION);
}
