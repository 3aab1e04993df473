/// <summary>Creates the views of one kind of special cell, such as a trap.</summary>
public interface IGameCellResource
{
    eCell pr_CellType { get; }
    VCellBase? TryCreate(eCell cell);
}

/// <summary>Holds the template for the views of one kind of special cell, such as a trap.</summary>
public sealed class GameCellResource : GameResource<eCell, VCellBase>, IGameCellResource
{
    public VCellBase? m_CellPrefab;
    public eCell m_Cell = eCell._END;

    public eCell pr_CellType => m_Cell;
    protected override VCellBase? Prefab => m_CellPrefab;
    protected override eCell Kind => m_Cell;
    protected override bool IsKindSet => m_Cell != eCell._END;
    protected override bool Push(IVisualGameFactory factory) => factory.Push(this);
    protected override void Pop(IVisualGameFactory factory) => factory.Pop(this);
    public override string ToString() => m_Cell.ToString();

    public VCellBase? TryCreate(eCell cell) => TryCreate(cell, null);

    public static IGameCellResource? TryCreateResource(eCell cell) => TryCreateResource<GameCellResource>("ConcreteCell/VCell_", CellEnumConvert.ToString(cell),
        (resource, prefab) => (resource.m_CellPrefab, resource.m_Cell) = (prefab, cell));
}
