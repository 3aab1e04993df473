using System.Numerics;

/// <summary>Where the cells of the field are in the world. Rows count downwards, the world's y grows upwards.</summary>
public interface IPositionManager
{
    /// <summary>The middle of a cell, also of one beside the field.</summary>
    Vector3 GetPosition(int x, int y);
    Vector3 GetPosition(sVec2Int pos);

    /// <summary>False beside the field.</summary>
    bool TryGetIndexes(Vector3 pos, out int x, out int y);
    int GetSizeX();
    int GetSizeY();
    Vector3 GetFieldCenter();
    Vector2 GetFieldSize();
    Vector2 GetCellSize();
    Vector2 GetLeftUpPos();
    Vector2 GetRightDownPos();
}

public interface IPositionManager_internal : IPositionManager
{
    /// <summary>Needed before any position is asked for.</summary>
    void InitField(int width, int height);
}
