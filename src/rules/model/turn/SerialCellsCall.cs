namespace GameModel;

/// <summary>Lets cards, or cards and special cells, act one after the other. Each call continues with the object that has not finished yet.</summary>
public interface ISerialCardsCalls
{
    eTurnCommandResult Call();
}

/// <summary>Lets special cells act one after the other. Each call continues with the special cell that has not finished yet.</summary>
public interface ISerialCellsCall
{
    eTurnCommandResult Call();
}

/// <summary>Lets special cells act one after the other.</summary>
public sealed class SerialCellsCall(Func<Cell, eTurnCommandResult> strategy, ITurnContext turnContext, IModelContext_forCommands modelContext)
    : SerialCalls<Cell>(strategy, turnContext, modelContext), ISerialCellsCall
{
    protected override Cell[] GetAll(IField_forCommands field) => field.GetAllCellsWrite();
    protected override ePlayer GetPlayer(Cell cell) => cell.GetPlayer();
}
