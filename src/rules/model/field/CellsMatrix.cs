namespace GameModel;

public sealed class CellsMatrix : StackMatrix<Cell, ICell>, ICellMatrixWrite
{
    public CellsMatrix(int x, int y) : base(x, y)
    {
    }

    public CellsMatrix(CellsMatrix source, Func<Cell, Cell> cloneObj) : base(source, cloneObj)
    {
    }
}
