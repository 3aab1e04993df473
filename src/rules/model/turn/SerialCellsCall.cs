namespace GameModel;

/// <summary>A pass over objects that act one after the other: each call continues with the one that still works.</summary>
public interface ISerialCardsCalls
{
    eTurnCommandResult Call();
}

public interface ISerialCellsCall
{
    eTurnCommandResult Call();
}

public sealed class SerialCellsCall(Func<Cell, eTurnCommandResult> strategy, ITurnContext turnContext, IModelContext_forCommands modelContext)
    : SerialCalls<Cell>(strategy, turnContext, modelContext), ISerialCellsCall
{
    protected override Cell[] GetAll(IField_forCommands field) => field.GetAllCellsWrite();
    protected override ePlayer GetPlayer(Cell cell) => cell.GetPlayer();
}
