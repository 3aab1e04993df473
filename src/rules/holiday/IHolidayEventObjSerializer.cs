namespace GameModel;

/// <summary>The holiday objects of one snapshot, each found by its index.</summary>
public interface IHolidayEventObjSerializer
{
    void PushCell(IHolidayEventObj holidayObj);
    int GetCellIndex(IHolidayEventObj? holidayObj);
    IHolidayEventObj? GetCellByIndex(int index);
    NetMessage Serialize();
    void DeSerialize_phase2(IModelContextWrite modelContext);
}
