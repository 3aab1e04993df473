using BattleArhive;
using NetWork;
using Prof;
using ProfConfig;
using Quillmark.Engine;
using RTimeStamp;

public interface IBattleArhiveRecorder
{
    /// <summary>Where the rooms of this device keep their battles.</summary>
    IRecorder pr_Recorder { get; }

    void Init(INet net, IQM_Config config, ICloudTimeStamp timeStamp, IProfileWrite prof);

    /// <summary>Adds the battle that has just ended to the activity log.</summary>
    void TryLoadLastRecord(string lastBattleId);

    /// <summary>The player's battles, newest first, without the battles themselves.</summary>
    IBattleRecord[] pr_ActivityLog { get; }

    event Action? ev_OnUpdateActivityLog;
    bool pr_IsActivityLogBusy { get; }
    void LoadRecord(string recordId, dOnLoadRecordComplete clbk);
    void IncRecordCounter(string recordId, Action? clbk);
    bool pr_IsInit { get; }
}

/// <summary>The archive of battles, as the player uses it: his own activity log, and records by their id.</summary>
public sealed class BattleArhiveRecorder : Component, IBattleArhiveRecorder
{
    static readonly SceneSlot<BattleArhiveRecorder> m_Inst = new();

    readonly List<IBattleRecord> m_ActivityLog = [];
    readonly HashSet<string> m_ActivityLogIds = [];
    IRecorderClient? m_Recorder;
    int m_Loads;

    public static IBattleArhiveRecorder? Inst => m_Inst.Current;

    public event Action? ev_OnUpdateActivityLog;

    public IRecorder pr_Recorder => m_Recorder!;
    public IBattleRecord[] pr_ActivityLog => [.. m_ActivityLog];
    public bool pr_IsActivityLogBusy => m_Loads > 0;
    public bool pr_IsInit => m_Recorder is not null;

    public void Init(INet net, IQM_Config config, ICloudTimeStamp timeStamp, IProfileWrite prof)
    {
        Assert.Check(m_Recorder is null, "BattleArhiveRecorder.Init Duplicate init");
        if (m_Recorder is not null)
            return;
        m_Recorder = new RecorderClient(net);
        m_Loads++;
        m_Recorder.LoadActivityLogRecords(records =>
        {
            m_Loads--;
            var conf = config.pr_Battle.pr_TV;
            var firstHourOnTV = RecorderTimeConvert.CalcDtIndex(timeStamp.GetTimeStamp()) - conf.pr_TVQuillerHourCount;
            // The newest always stay, the others for as long as they may be shown.
            var outdated = records.Skip(conf.pr_ActivityLogLimitCount).Where(record => record.pr_DtIndex < firstHourOnTV).ToArray();
            foreach (var record in records.Except(outdated))
                Add(record, m_ActivityLog.Count);
            if (outdated.Length > 0)
                m_Recorder.RemoveRecords([.. outdated.Select(static record => record.pr_RecordId)], null);
            prof.pr_TV.SyncCupsForRecord([.. m_ActivityLogIds]);
        });
        prof.pr_TV.SyncViewRecords(RecorderTimeConvert.CalcDtIndex(timeStamp.GetTimeStamp()) - config.pr_Battle.pr_TV.pr_TVQuillerHourCount);
    }

    public void TryLoadLastRecord(string lastBattleId)
    {
        if (m_ActivityLogIds.Contains(lastBattleId))
            return;
        m_Loads++;
        m_Recorder!.LoadRecordById(lastBattleId, true, (_, record) =>
        {
            m_Loads--;
            if (record is not null && Add(record, 0))
                ev_OnUpdateActivityLog?.Invoke();
        });
    }

    public void LoadRecord(string recordId, dOnLoadRecordComplete clbk) => m_Recorder!.LoadRecordById(recordId, false, clbk);
    public void IncRecordCounter(string recordId, Action? clbk) => m_Recorder!.IncRecordCounter(recordId, clbk);

    protected override void OnCreated()
    {
        if (!m_Inst.TryTake(this))
            Object.Destroy();
    }

    protected override void OnDestroyed() => m_Inst.Release(this);

    /// <summary>The last battle can come before the log that holds it too.</summary>
    bool Add(IBattleRecord record, int place)
    {
        if (!m_ActivityLogIds.Add(record.pr_RecordId))
            return false;
        m_ActivityLog.Insert(place, record);
        return true;
    }
}
