namespace GameModel;

/// <summary>Base class of the field's grids of special cells and of holiday objects. Each position has a stack of them.</summary>
/// <typeparam name="T">Type of the objects.</typeparam>
/// <typeparam name="TRead">Interface with which the objects are returned for reading.</typeparam>
public abstract class StackMatrix<T, TRead> where T : class, TRead where TRead : class
{
    readonly MatrixObjContainer<T> m_Matrix;

    protected StackMatrix(int x, int y) => m_Matrix = new(x, y);

    protected StackMatrix(StackMatrix<T, TRead> source, Func<T, T> cloneObj) => m_Matrix = source.m_Matrix.CloneMe(cloneObj);

    public int GetXCount() => m_Matrix.GetXCount();
    public int GetYCount() => m_Matrix.GetYCount();
    public TRead[] Get_toUp(int x, int y) => m_Matrix.Get(x, y);
    public TRead[] Get_toDown(int x, int y) => Get_toDownWrite(x, y);
    public TRead[] GetAllCells() => m_Matrix.GetAllCells();
    public int GetAllCellsCount() => m_Matrix.GetAllCellsCount();
    public int GetCount(int x, int y) => m_Matrix.GetCount(x, y);
    public int pr_ChangesCount => m_Matrix.pr_ChangesCount;
    public bool IsAreaOutOfRange(int x, int y) => (uint)x >= (uint)GetXCount() || (uint)y >= (uint)GetYCount();
    public void Push(int x, int y, T obj) => m_Matrix.Push(x, y, obj);
    public bool Pop(int x, int y, T obj) => m_Matrix.Pop(x, y, obj);
    public void Clear(int x, int y) => m_Matrix.Clear(x, y);
    public T[] Get_toUpWrite(int x, int y) => m_Matrix.Get(x, y);
    public T[] Get_toDownWrite(int x, int y) => [.. m_Matrix.Get(x, y).Reverse()];
    public T[] GetAllCellsWrite() => m_Matrix.GetAllCells();

    public bool TryGetPos(TRead obj, out sPos pos)
    {
        var isFound = m_Matrix.FindCellIndexes((T)obj, out var x, out var y);
        pos = new(x, y);
        return isFound;
    }
}
