namespace GameModel;

/// <summary>
/// Numbers the special cells of a snapshot, so that its other objects can refer to a cell by its index. -1 stands for no cell.
/// </summary>
public interface ICellsSerializer
{
    void PushCell(ICell cell);
    int GetCellIndex(ICell? cell);
    ICell? GetCellByIndex(int index);
    NetMessage Serialize(IBloodsuckerSerializer bloodsuckerSerializer, ICardsSerializer cardsSerializer, ICardInfoContainer cardInfoContainer);
    void DeSerialize_phase2(IModelContextWrite modelContext, IBloodsuckerSerializer bloodsuckerSerializer, ICardsSerializer cardsSerializer, ICardInfoContainer cardInfoContainer);
}

/// <summary>Writes the special cells of a snapshot, and creates them again from it.</summary>
public sealed class CellsSerializer : ObjectIndex<ICell>, ICellsSerializer
{
    public CellsSerializer() { }
    public CellsSerializer(NetMessage msgBase, ICellFactory cellFactory) : base(msgBase, cellFactory.Create) { }

    public void PushCell(ICell cell) => Add(cell);
    public int GetCellIndex(ICell? cell) => IndexOf(cell);
    public ICell? GetCellByIndex(int index) => At(index);

    public NetMessage Serialize(IBloodsuckerSerializer bloodsuckerSerializer, ICardsSerializer cardsSerializer, ICardInfoContainer cardInfoContainer) =>
        Write(cell => cell.Serialize(cardsSerializer, bloodsuckerSerializer, this, cardInfoContainer));

    public void DeSerialize_phase2(IModelContextWrite modelContext, IBloodsuckerSerializer bloodsuckerSerializer, ICardsSerializer cardsSerializer, ICardInfoContainer cardInfoContainer) =>
        ForEach(cell => cell.Deserialize(modelContext, cardsSerializer, bloodsuckerSerializer, this, cardInfoContainer));
}
