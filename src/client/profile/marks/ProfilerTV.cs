using NetWork;

namespace Prof;

public interface IProfilerTVRead;

/// <summary>Each Sync forgets the records that are gone.</summary>
public interface IProfilerTVWrite : IProfilerTVRead
{
    bool IsViewRecord(string recordId);
    void MarkViewRecord(string recordId, int dtIndex);

    /// <summary>Forgets the records up to this hour.</summary>
    void SyncViewRecords(int outdatedDtIndex);

    bool IsShowedMyRecordOnTV(string recordId);
    void MarkShowedMyRecordOnTV(string recordId);
    void SyncShowedMyRecordOnTV(string[] recordIds);
    int GetCupsForRecord(string recordId);
    void WriteCupsForRecord(string recordId, int cups);
    void SyncCupsForRecord(string[] availableRecordIds);
}

/// <summary>What the player saw of recorded battles, and what the own ones brought.</summary>
public sealed class ProfilerTV() : ProfilerBase("prof_tv"), IProfilerTVWrite
{
    IDataObject ViewRecords => pr_MyDataObject.GetDataObjOrCreate("view_records");
    IDataObject MyRecordsOnTV => pr_MyDataObject.GetDataObjOrCreate("my_records_on_tv");
    IDataObject Cups => pr_MyDataObject.GetDataObjOrCreate("cups");

    public bool IsViewRecord(string recordId) => ViewRecords.IsKeyExist(recordId);
    public void MarkViewRecord(string recordId, int dtIndex) => ViewRecords.Add(recordId, dtIndex);

    public void SyncViewRecords(int outdatedDtIndex)
    {
        var records = ViewRecords;
        records.RemoveKeys(id => records.Get(id, 0) <= outdatedDtIndex);
    }

    public bool IsShowedMyRecordOnTV(string recordId) => MyRecordsOnTV.Get(recordId, false);
    public void MarkShowedMyRecordOnTV(string recordId) => MyRecordsOnTV.Add(recordId, true);
    public void SyncShowedMyRecordOnTV(string[] recordIds) => Keep(MyRecordsOnTV, recordIds);

    public int GetCupsForRecord(string recordId) => Cups.Get(recordId, 0);

    public void WriteCupsForRecord(string recordId, int cups)
    {
        if (cups != 0)
            Cups.Add(recordId, cups);
    }

    public void SyncCupsForRecord(string[] availableRecordIds) => Keep(Cups, availableRecordIds);

    static void Keep(IDataObject data, string[] ids)
    {
        var kept = ids.ToHashSet();
        data.RemoveKeys(id => !kept.Contains(id));
    }
}
