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
