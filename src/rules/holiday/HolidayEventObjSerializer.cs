namespace GameModel;

/// <summary>The holiday objects of a snapshot. Other parts of the snapshot refer to them by their index.</summary>
public interface IHolidayEventObjSerializer
{
    void PushCell(IHolidayEventObj holidayObj);
    int GetCellIndex(IHolidayEventObj? holidayObj);
    IHolidayEventObj? GetCellByIndex(int index);
    NetMessage Serialize();
    void DeSerialize_phase2(IModelContextWrite modelContext);
}

/// <summary>The holiday objects of a snapshot. Other parts of the snapshot refer to them by their index.</summary>
public sealed class HolidayEventObjSerializer : ObjectIndex<IHolidayEventObj>, IHolidayEventObjSerializer
{
    public HolidayEventObjSerializer() { }
    public HolidayEventObjSerializer(NetMessage msgBase, IHolidayEventObjFactory factory) : base(msgBase, factory.Create) { }

    public void PushCell(IHolidayEventObj holidayObj) => Add(holidayObj);
    public int GetCellIndex(IHolidayEventObj? holidayObj) => IndexOf(holidayObj);
    public IHolidayEventObj? GetCellByIndex(int index) => At(index);

    public NetMessage Serialize() => Write(static obj => obj.Serialize());
    public void DeSerialize_phase2(IModelContextWrite modelContext) => ForEach(obj => obj.Deserialize(modelContext));
}
