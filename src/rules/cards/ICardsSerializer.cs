namespace GameModel;

/// <summary>The cards of one snapshot; objects refer to a card by its index here, -1 for none.</summary>
public interface ICardsSerializer
{
    void PushCard(ICard card);
    int GetCardIndex(ICard? card);
    ICard? GetCardByIndex(int index);
    NetMessage Serialize(IBloodsuckerSerializer bloodsuckerSerializer, ICellsSerializer cellsSerializer, ICardInfoContainer cardInfoContainer);
    void DeSerialize_phase2(IModelContextWrite modelContext, IBloodsuckerSerializer bloodsuckerSerializer, ICellsSerializer cellsSerializer, ICardInfoContainer cardInfoContainer);
}
