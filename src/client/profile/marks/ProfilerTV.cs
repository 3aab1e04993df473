using NetWork;

namespace Prof;

/// <summary>Read access to a profile's data about recorded battles. Empty, because the game never reads this data of other players. For the player on this device, see <see cref="IProfilerTVWrite"/>.</summary>
public interface IProfilerTVRead;

/// <summary>Remembers which recorded battles the player has watched, and by how much his own battles changed his rating.</summary>
public interface IProfilerTVWrite : IProfilerTVRead
{
    /// <summary>Returns true if the player has watched this recording.</summary>
    bool IsViewRecord(string recordId);

    /// <param name="dtIndex">Number of the hour in which the battle took place.</param>
    void MarkViewRecord(string recordId, int dtIndex);

    /// <summary>Forgets which recordings of old battles the player has watched.</summary>
    /// <param name="outdatedDtIndex">Number of an hour. Battles that took place in this hour or earlier count as old.</param>
    void SyncViewRecords(int outdatedDtIndex);

    /// <summary>Returns true if the player was told that the replay TV shows this battle of his.</summary>
    bool IsShowedMyRecordOnTV(string recordId);

    void MarkShowedMyRecordOnTV(string recordId);

    /// <summary>Forgets the battles that the replay TV no longer shows.</summary>
    /// <param name="recordIds">Ids of the player's battles that the replay TV still shows.</param>
    void SyncShowedMyRecordOnTV(string[] recordIds);

    /// <summary>Returns by how much the battle changed the player's rating.</summary>
    int GetCupsForRecord(string recordId);

    void WriteCupsForRecord(string recordId, int cups);

    /// <summary>Forgets the changes of rating by battles that are no longer in the player's battle log.</summary>
    /// <param name="availableRecordIds">Ids of the battles in the log.</param>
    void SyncCupsForRecord(string[] availableRecordIds);
}

/// <summary>The part of the profile that remembers which recorded battles the player has watched, and by how much his own battles changed his rating.</summary>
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
