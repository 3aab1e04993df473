/// <summary>Creates the views of one kind of holiday object.</summary>
public interface IGameHolidayObjResource
{
    eHolidayEventObj pr_CellType { get; }
    VHolidayEventObjBase? TryCreate(eHolidayEventObj cell);
}

/// <summary>Holds the template for the views of one kind of holiday object.</summary>
public sealed class GameHolidayObjResource : GameResource<eHolidayEventObj, VHolidayEventObjBase>, IGameHolidayObjResource
{
    public VHolidayEventObjBase? m_CellPrefab;
    public eHolidayEventObj m_Cell = eHolidayEventObj._END;

    public eHolidayEventObj pr_CellType => m_Cell;
    protected override VHolidayEventObjBase? Prefab => m_CellPrefab;
    protected override eHolidayEventObj Kind => m_Cell;
    protected override bool IsKindSet => m_Cell != eHolidayEventObj._END;
    protected override bool Push(IVisualGameFactory factory) => factory.Push(this);
    protected override void Pop(IVisualGameFactory factory) => factory.Pop(this);
    public override string ToString() => m_Cell.ToString();

    public VHolidayEventObjBase? TryCreate(eHolidayEventObj cell) => TryCreate(cell, null);

    public static IGameHolidayObjResource? TryCreateResource(eHolidayEventObj cell) => TryCreateResource<GameHolidayObjResource>("ConcreteHolidayObj/VHO_", HolidayEventObjEnumConvert.ToString(cell),
        (resource, prefab) => (resource.m_CellPrefab, resource.m_Cell) = (prefab, cell));
}
