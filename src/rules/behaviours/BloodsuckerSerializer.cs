namespace GameModel;

public sealed class BloodsuckerSerializer : IBloodsuckerSerializer
{
    public enum eMsg
    {
        DATA,
    }

    readonly ObjectIndex<IBloodsucker> m_Bloodsuckers = new("BloodsuckerSerializer.GetBloodsuckerByIndex");

    public BloodsuckerSerializer()
    {
    }

    /// <summary>Makes the behaviours; each reads its data when its card does. An unknown kind keeps its place, empty.</summary>
    public BloodsuckerSerializer(NetMessage msgBase, IBloodsuckerFactory factory) =>
        m_Bloodsuckers.Read(msgBase.To<eMsg>().GetNetArray(eMsg.DATA), factory.Create);

    public void PushBloodsucker(IBloodsucker bloodsucker) => m_Bloodsuckers.Add(bloodsucker);
    public int GetBloodsuckerIndex(IBloodsucker? bloodsucker) => m_Bloodsuckers.IndexOf(bloodsucker);
    public IBloodsucker? GetBloodsuckerByIndex(int index) => m_Bloodsuckers.At(index);

    public NetMessage Serialize(ICardsSerializer cardsSerializer, ICellsSerializer cellsSerializer, ICardInfoContainer cardInfoContainer)
    {
        var msg = NetMessage.CreateMessage<eMsg>();
        m_Bloodsuckers.Write(msg.CreateNetArray(eMsg.DATA), bloodsucker => bloodsucker.Serialize(cardsSerializer, this, cellsSerializer, cardInfoContainer));
        return msg;
    }
}
