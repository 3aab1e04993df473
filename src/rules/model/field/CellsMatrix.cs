namespace GameModel;

/// <summary>Read access to the grid of special cells on the field. Each position has a stack of them.</summary>
public interface ICellMatrix
{
    int GetXCount();
    int GetYCount();
    /// <summary>The special cells on a position, from the bottom to the top.</summary>
    ICell[] Get_toUp(int x, int y);
    /// <summary>The special cells on a position, from the top to the bottom.</summary>
    ICell[] Get_toDown(int x, int y);
    ICell[] GetAllCells();
    int GetAllCellsCount();
    int GetCount(int x, int y);
    bool IsAreaOutOfRange(int x, int y);
    /// <summary>Number of changes to the grid. While it stays the same, no special cell has been added or removed.</summary>
    int pr_ChangesCount { get; }
}

/// <summary>Write access to the grid of special cells on the field.</summary>
public interface ICellMatrixWrite : ICellMatrix
{
    void Push(int x, int y, Cell cell);
    bool Pop(int x, int y, Cell cell);
    void Clear(int x, int y);
    Cell[] Get_toUpWrite(int x, int y);
    Cell[] Get_toDownWrite(int x, int y);
    Cell[] GetAllCellsWrite();
}

/// <summary>The grid of special cells on the field. Each position has a stack of them.</summary>
public sealed class CellsMatrix : StackMatrix<Cell, ICell>, ICellMatrixWrite
{
    public CellsMatrix(int x, int y) : base(x, y)
    {
    }

    public CellsMatrix(CellsMatrix source, Func<Cell, Cell> cloneObj) : base(source, cloneObj)
    {
    }
}
