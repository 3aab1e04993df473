namespace GameModel;

/// <summary>Gives each card of a snapshot an index, by which the snapshot's other objects refer to it. -1 stands for no card.</summary>
public interface ICardsSerializer
{
    void PushCard(ICard card);
    int GetCardIndex(ICard? card);
    ICard? GetCardByIndex(int index);
    NetMessage Serialize(IBloodsuckerSerializer bloodsuckerSerializer, ICellsSerializer cellsSerializer, ICardInfoContainer cardInfoContainer);
    void DeSerialize_phase2(IModelContextWrite modelContext, IBloodsuckerSerializer bloodsuckerSerializer, ICellsSerializer cellsSerializer, ICardInfoContainer cardInfoContainer);
}

/// <summary>Writes the cards of a snapshot, and creates them again from it.</summary>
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
