namespace GameModel;

/// <summary>A grid with a stack of objects on each position; index 0 is the bottom. Arrays are never written to by those who get them.</summary>
public interface IMatrixObjContainer<T> where T : class
{
    int GetXCount();
    int GetYCount();
    void PushAtIndex(int x, int y, int index, T cell);
    void Push(int x, int y, T cell);
    bool Pop(int x, int y, T cell);
    void Clear(int x, int y);
    T[] Get(int x, int y);
    T? GetOneCell(int x, int y);
    void SetOneCell(int x, int y, T cell);
    T[] GetAllCells();
    int GetAllCellsCount();
    int GetCount(int x, int y);
    bool FindCellIndexes(T cell, out int x, out int y);
}
