using System.Numerics;

/// <summary>Something festive to pick up on the field.</summary>
public interface IVHolidayEventObj
{
    int pr_Id { get; }
    int pr_X { get; }
    int pr_Y { get; }
    Vector3 pr_Position { get; }
}

public interface IVHolidayEventObj_internal : IVHolidayEventObj
{
    void Create(bool isImmediatly, bool isRealGame, ePlayer you, IVHolidayEventObjEventManager_internal evManager, int id, int x, int y, IPositionManager positionManager, IFxFactory fxFactory);
    void Destroy(bool isImmediatly);

    /// <summary>Small and in a corner while something else lies on the cell.</summary>
    void MakeWay(bool isShared);
}
