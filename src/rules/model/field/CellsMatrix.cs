namespace GameModel;

public sealed class CellsMatrix : StackMatrix<ICell_forCommands, ICell>, ICellMatrixWrite
{
    public CellsMatrix(int x, int y) : base(x, y)
    {
    }

    public CellsMatrix(CellsMatrix source, Func<ICell_forCommands, ICell_forCommands> cloneObj) : base(source, cloneObj)
    {
    }
}
