namespace GameModel;

public sealed class HolidayEventObjSerializer : IHolidayEventObjSerializer
{
    public enum eMsg
    {
        DATA,
    }

    readonly ObjectIndex<IHolidayEventObj> m_Objects = new("HolidayEventObjSerializer.GetCellByIndex");

    public HolidayEventObjSerializer()
    {
    }

    public HolidayEventObjSerializer(NetMessage msgBase, IHolidayEventObjFactory factory) =>
        m_Objects.Read(msgBase.To<eMsg>().GetNetArray(eMsg.DATA), factory.Create);

    public void PushCell(IHolidayEventObj holidayObj) => m_Objects.Add(holidayObj);
    public int GetCellIndex(IHolidayEventObj? holidayObj) => m_Objects.IndexOf(holidayObj);
    public IHolidayEventObj? GetCellByIndex(int index) => m_Objects.At(index);

    public NetMessage Serialize()
    {
        var msg = NetMessage.CreateMessage<eMsg>();
        m_Objects.Write(msg.CreateNetArray(eMsg.DATA), obj => obj.Serialize());
        return msg;
    }

    public void DeSerialize_phase2(IModelContextWrite modelContext) => m_Objects.ForEach(obj => obj.Deserialize(modelContext));
}
