namespace GameModel;

/// <summary>Each behaviour reads its data when its card does.</summary>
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
