namespace GameModel;

/// <summary>Creates special cells.</summary>
public interface ICellFactory
{
    Cell? Create(eCell cell);
    /// <summary>Creates a special cell from a snapshot. The cell reads its data later, when all objects of the snapshot exist.</summary>
    Cell? Create(NetMessage msgBase);
}

/// <summary>Creates special cells. The derived class registers all types of them in <see cref="Init"/>.</summary>
public abstract class CellFacroty : ICellFactory
{
    readonly Dictionary<eCell, Func<Cell>> m_FactoryDict = [];

    protected CellFacroty() => Init();

    protected abstract void Init();

    protected void Push<T>(eCell cellType) where T : Cell, new() => m_FactoryDict[cellType] = static () => new T();

    public Cell? Create(eCell cell)
    {
        if (m_FactoryDict.TryGetValue(cell, out var create))
            return create();
        Assert.Check(false, $"CellFacroty.Create: unknown cell type {cell}");
        return null;
    }

    public Cell? Create(NetMessage msgBase)
    {
        var type = Cell.GetCellType(msgBase);
        if (!m_FactoryDict.TryGetValue(type, out var create))
        {
            Assert.Check(false, $"CellFactory.Create(2): unknown cell type {type}");
            return null;
        }
        var cell = create();
        cell.SetMsgBase(msgBase);
        return cell;
    }
}
