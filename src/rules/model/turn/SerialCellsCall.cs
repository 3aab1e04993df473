using Game;

namespace GameModel;

public sealed class SerialCellsCall(Func<ICell_forCommands, eTurnCommandResult> strategy, ITurnContext turnContext, IModelContext_forCommands modelContext)
    : SerialCalls<ICell_forCommands>(strategy, turnContext, modelContext), ISerialCellsCall
{
    protected override ICell_forCommands[] GetAll(IField_forCommands field) => field.GetAllCellsWrite();
    protected override ePlayer GetPlayer(ICell_forCommands cell) => cell.GetPlayer();
}
