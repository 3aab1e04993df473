namespace GameModel;

/// <summary>The field's grid of cards: one card for each position.</summary>
public interface ICardMatrix
{
    int GetXCount();
    int GetYCount();
    ICard? Get(int x, int y);
    ICard[] GetAllCells();
    int GetAllCellsCount();
    bool IsAreaOutOfRange(int x, int y);
    /// <summary>As long as it stays, everything stands where it stood.</summary>
    int pr_ChangesCount { get; }
}

public interface ICardMatrixWrite : ICardMatrix
{
    void Set(int x, int y, Card cell);
    void Clear(int x, int y);
    Card? GetWrite(int x, int y);
    Card[] GetAllCellsWrite();
}
