namespace GameModel;

/// <summary>The cells of one snapshot; objects refer to a cell by its index here, -1 for none.</summary>
public interface ICellsSerializer
{
    void PushCell(ICell cell);
    int GetCellIndex(ICell? cell);
    ICell? GetCellByIndex(int index);
    NetMessage Serialize(IBloodsuckerSerializer bloodsuckerSerializer, ICardsSerializer cardsSerializer, ICardInfoContainer cardInfoContainer);
    void DeSerialize_phase2(IModelContextWrite modelContext, IBloodsuckerSerializer bloodsuckerSerializer, ICardsSerializer cardsSerializer, ICardInfoContainer cardInfoContainer);
}
