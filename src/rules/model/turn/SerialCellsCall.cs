namespace GameModel;

public sealed class SerialCellsCall(Func<Cell, eTurnCommandResult> strategy, ITurnContext turnContext, IModelContext_forCommands modelContext)
    : SerialCalls<Cell>(strategy, turnContext, modelContext), ISerialCellsCall
{
    protected override Cell[] GetAll(IField_forCommands field) => field.GetAllCellsWrite();
    protected override ePlayer GetPlayer(Cell cell) => cell.GetPlayer();
}
