namespace GameModel;

/// <summary>The card effects of one snapshot. Other objects of the snapshot refer to them by their index; -1 means no effect.</summary>
public interface IBloodsuckerSerializer
{
    void PushBloodsucker(IBloodsucker bloodsucker);
    int GetBloodsuckerIndex(IBloodsucker? bloodsucker);
    IBloodsucker? GetBloodsuckerByIndex(int index);
    NetMessage Serialize(ICardsSerializer cardsSerializer, ICellsSerializer cellsSerializer, ICardInfoContainer cardInfoContainer);
}

/// <summary>The card effects of a snapshot that is being written or read. An effect reads its data when the card that carries it does.</summary>
public sealed class BloodsuckerSerializer : ObjectIndex<IBloodsucker>, IBloodsuckerSerializer
{
    public BloodsuckerSerializer() { }
    public BloodsuckerSerializer(NetMessage msgBase, IBloodsuckerFactory factory) : base(msgBase, factory.Create) { }

    public void PushBloodsucker(IBloodsucker bloodsucker) => Add(bloodsucker);
    public int GetBloodsuckerIndex(IBloodsucker? bloodsucker) => IndexOf(bloodsucker);
    public IBloodsucker? GetBloodsuckerByIndex(int index) => At(index);

    public NetMessage Serialize(ICardsSerializer cardsSerializer, ICellsSerializer cellsSerializer, ICardInfoContainer cardInfoContainer) =>
        Write(bloodsucker => bloodsucker.Serialize(cardsSerializer, this, cellsSerializer, cardInfoContainer));
}
