using BattleArhive;
using NetWork;
using RTimeStamp;

/// <param name="viewCount">How often it was watched.</param>
/// <param name="completePercent_01">How much of the arena's hours is behind.</param>
/// <param name="isEndChain">There is no further one.</param>
public delegate void dOnLoadTVQuillerChainProc(IBattleRecord? record, int viewCount, float completePercent_01, bool isEndChain);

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

    /// <summary>Those of the player's battles that are the best of their arena and hour.</summary>
    IBattleRecord[] pr_MyRecordsOnTV { get; }

    event Action? ev_OnUpdateMyRecordsOnTV;

    /// <summary>The arena's next best battle, from the latest full hour backwards.</summary>
    /// <param name="lastRecord">The one before it; none for the first.</param>
    void LoadTVQuillerChainProc(int arena, string? lastRecord, dOnLoadTVQuillerChainProc? clbk);

    /// <summary>The view counts that are known count as fresh.</summary>
    void ForcedActualizeTVWatchCountCache();

    void LoadRecord(string recordId, dOnLoadRecordComplete clbk);
    void LoadRecordViewsCount(string recordId, dOnLoadRecordCounterComplete clbk);
    void IncRecordCounter(string recordId, Action? clbk);
    bool pr_IsInit { get; }
}
