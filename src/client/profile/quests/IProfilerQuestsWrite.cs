namespace Prof;

/// <summary>The free chest's round: each chest waits for its time.</summary>
public enum eQuestFreeChestState
{
    TAKE_1 = 0,
    WAITING_2 = 1,
    TAKE_2 = 2,
    WAITING_3 = 3,
    TAKE_3 = 4,
    WAITING_1 = 5,
    _END = 6,
}

public interface IProfilerQuestsRead;

/// <summary>The open quests, and the chest that their points fill; it is drawn when it is first asked for.</summary>
public interface IProfilerQuestsWrite : IProfilerQuestsRead
{
    int GetQuestChestPlayerArena(IProfilerRandomRead rand, IQuestsConf conf, IProfilerUserWrite userProf);
    eChest GetQuestChestType(IProfilerRandomRead rand, IQuestsConf conf, IProfilerUserWrite userProf);
    bool IsQuestChestFull(IProfilerRandomRead rand, IQuestsConf conf, IProfilerUserWrite userProf);
    int GetQuestChestPoints(IProfilerRandomRead rand, IQuestsConf conf, IProfilerUserWrite userProf);
    void IncQuestChestPoints(IProfilerRandomRead rand, IQuestsConf conf, IProfilerUserWrite userProf, int points);
    void GenerateNewQuestChest(IProfilerRandomRead rand, IQuestsConf conf, IProfilerUserWrite userProf);

    /// <summary>False when it is open already.</summary>
    bool OpenQuest(eQuest quest, int sessionNum, DateTime startTime);

    bool CloseQuest(eQuest quest);
    bool IsQuestExist(eQuest quest);
    bool IncQuest(eQuest quest, int count);
    int GetQuestCount(eQuest quest);
    bool IsQuestNew(eQuest quest);
    void UnMarkQuestAsNew(eQuest quest);
    eQuest[] pr_OpenQuests { get; }
    int pr_OpenQuestsCount { get; }

    /// <summary>Another one each time a quest is opened.</summary>
    int GetQuestId(eQuest quest);

    int GetQuestStartSession(eQuest quest);
    DateTime GetQuestStartTime(eQuest quest);

    void MarkQuest(eQuest quest);
    void ClearMarkedQuests();
    bool IsQuestMarked(eQuest quest);
    bool IsSomeQuestsMarket();

    string pr_LastBattleRoomId { get; set; }
    DateTime pr_FreeChestTimeStamp { get; set; }
    eQuestFreeChestState pr_FreeChestState { get; set; }

    /// <summary>When new quests fall due, in the order in which the times were pushed; 1970 where there is none.</summary>
    DateTime GetQuestTime(int index);

    DateTime GetFirstQuestTime();
    DateTime GetLastQuestTime();
    void RemoveFirstQuestTime();
    void PushNextQuestTime(DateTime dt);
    DateTime pr_LastSkipQuestTime { get; set; }

    /// <summary>Seconds until the free chest moves on.</summary>
    int GetFreeChestWait(int wait_sec, DateTime now);

    /// <summary>Seconds until another quest may be replaced.</summary>
    int GetSkipWait(int wait_sec, DateTime now);

    /// <summary>No quest comes later than as if all waits began now.</summary>
    void LimitQuestTimes(int wait_sec, DateTime now);
}
