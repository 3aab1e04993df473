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

public sealed class CardsSerializer : ObjectIndex<ICard>, ICardsSerializer
{
    public CardsSerializer() { }
    public CardsSerializer(NetMessage msgBase, ICardFactory factory) : base(msgBase, factory.Create) { }

    public void PushCard(ICard card) => Add(card);
    public int GetCardIndex(ICard? card) => IndexOf(card);
    public ICard? GetCardByIndex(int index) => At(index);

    public NetMessage Serialize(IBloodsuckerSerializer bloodsuckerSerializer, ICellsSerializer cellsSerializer, ICardInfoContainer cardInfoContainer) =>
        Write(card => card.Serialize(this, bloodsuckerSerializer, cellsSerializer, cardInfoContainer));

    public void DeSerialize_phase2(IModelContextWrite modelContext, IBloodsuckerSerializer bloodsuckerSerializer, ICellsSerializer cellsSerializer, ICardInfoContainer cardInfoContainer) =>
        ForEach(card => card.DeSerialize_phase2(modelContext, this, bloodsuckerSerializer, cellsSerializer, cardInfoContainer));
}
