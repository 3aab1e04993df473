using System.Numerics;

/// <summary>A trap or another special cell, as cards see it.</summary>
public interface IVCell
{
    int pr_Id { get; }
    eCell pr_CellType { get; }
    int pr_X { get; }
    int pr_Y { get; }
    Vector3 pr_Position { get; }
}

public interface IVCell_internal : IVCell
{
    void Create(bool isImmediatly, IVCellEventManager_internal evManager, int id, int x, int y, bool isYou, IPositionManager positionManager, IFxFactory fxFactory);
    void Destroy(bool isImmediatly);
}
