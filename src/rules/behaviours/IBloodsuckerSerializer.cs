namespace GameModel;

/// <summary>The behaviours of one snapshot; objects refer to a behaviour by its index here, -1 for none.</summary>
public interface IBloodsuckerSerializer
{
    void PushBloodsucker(IBloodsucker bloodsucker);
    int GetBloodsuckerIndex(IBloodsucker? bloodsucker);
    IBloodsucker? GetBloodsuckerByIndex(int index);
    NetMessage Serialize(ICardsSerializer cardsSerializer, ICellsSerializer cellsSerializer, ICardInfoContainer cardInfoContainer);
}
