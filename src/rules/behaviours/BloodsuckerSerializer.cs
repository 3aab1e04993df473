namespace GameModel;

/// <summary>
/// Numbers the card effects of a snapshot, so that its other objects can refer to an effect by its index. -1 stands for no effect.
/// </summary>
public interface IBloodsuckerSerializer
{
    void PushBloodsucker(IBloodsucker bloodsucker);
    int GetBloodsuckerIndex(IBloodsucker? bloodsucker);
    IBloodsucker? GetBloodsuckerByIndex(int index);
    NetMessage Serialize(ICardsSerializer cardsSerializer, ICellsSerializer cellsSerializer, ICardInfoContainer cardInfoContainer);
}

/// <summary>Writes the card effects of a snapshot, and creates them again from it. Each card then lets its own effects read their data.</summary>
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
