namespace GameModel;

public sealed class CellsSerializer : ICellsSerializer
{
    public enum eMsg
    {
        DATA,
    }

    readonly ObjectIndex<ICell> m_Cells = new("CellsSerializer.GetCellByIndex");

    public CellsSerializer()
    {
    }

    public CellsSerializer(NetMessage msgBase, ICellFactory cellFactory) =>
        m_Cells.Read(msgBase.To<eMsg>().GetNetArray(eMsg.DATA), cellFactory.Create);

    public void PushCell(ICell cell) => m_Cells.Add(cell);
    public int GetCellIndex(ICell? cell) => m_Cells.IndexOf(cell);
    public ICell? GetCellByIndex(int index) => m_Cells.At(index);

    public NetMessage Serialize(IBloodsuckerSerializer bloodsuckerSerializer, ICardsSerializer cardsSerializer, ICardInfoContainer cardInfoContainer)
    {
        var msg = NetMessage.CreateMessage<eMsg>();
        m_Cells.Write(msg.CreateNetArray(eMsg.DATA), cell => cell.Serialize(cardsSerializer, bloodsuckerSerializer, this, cardInfoContainer));
        return msg;
    }

    public void DeSerialize_phase2(IModelContextWrite modelContext, IBloodsuckerSerializer bloodsuckerSerializer, ICardsSerializer cardsSerializer, ICardInfoContainer cardInfoContainer) =>
        m_Cells.ForEach(cell => cell.Deserialize(modelContext, cardsSerializer, bloodsuckerSerializer, this, cardInfoContainer));
}
