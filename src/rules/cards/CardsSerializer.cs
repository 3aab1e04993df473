namespace GameModel;

public sealed class CardsSerializer : ICardsSerializer
{
    public enum eMsg
    {
        DATA,
    }

    readonly ObjectIndex<ICard> m_Cards = new("CardsSerializer.GetCardByIndex");

    public CardsSerializer()
    {
    }

    public CardsSerializer(NetMessage msgBase, ICardFactory factory) =>
        m_Cards.Read(msgBase.To<eMsg>().GetNetArray(eMsg.DATA), factory.Create);

    public void PushCard(ICard card) => m_Cards.Add(card);
    public int GetCardIndex(ICard? card) => m_Cards.IndexOf(card);
    public ICard? GetCardByIndex(int index) => m_Cards.At(index);

    public NetMessage Serialize(IBloodsuckerSerializer bloodsuckerSerializer, ICellsSerializer cellsSerializer, ICardInfoContainer cardInfoContainer)
    {
        var msg = NetMessage.CreateMessage<eMsg>();
        m_Cards.Write(msg.CreateNetArray(eMsg.DATA), card => card.Serialize(this, bloodsuckerSerializer, cellsSerializer, cardInfoContainer));
        return msg;
    }

    public void DeSerialize_phase2(IModelContextWrite modelContext, IBloodsuckerSerializer bloodsuckerSerializer, ICellsSerializer cellsSerializer, ICardInfoContainer cardInfoContainer) =>
        m_Cards.ForEach(card => card.DeSerialize_phase2(modelContext, this, bloodsuckerSerializer, cellsSerializer, cardInfoContainer));
}
