namespace Prof;

/// <summary>What the quest screen offers: one of the three free chests, or a countdown to the next one. After the third chest, the cycle starts again.</summary>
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

/// <summary>Read access to a player's quests. Empty, because the game never reads the quests of other players. For the player on this device, see <see cref="IProfilerQuestsWrite"/>.</summary>
public interface IProfilerQuestsRead;

/// <summary>
/// Write access to the player's open quests, the quest chest and the free chests on the quest screen. The quest chest is filled with
/// points from quests and free chests. If there is no quest chest yet, the methods that read it create one.
/// </summary>
public interface IProfilerQuestsWrite : IProfilerQuestsRead
{
    /// <summary>Returns the player's arena at the time when the quest chest was drawn.</summary>
    int GetQuestChestPlayerArena(IProfilerRandomRead rand, IQuestsConf conf, IProfilerUserWrite userProf);
    eChest GetQuestChestType(IProfilerRandomRead rand, IQuestsConf conf, IProfilerUserWrite userProf);
    bool IsQuestChestFull(IProfilerRandomRead rand, IQuestsConf conf, IProfilerUserWrite userProf);
    int GetQuestChestPoints(IProfilerRandomRead rand, IQuestsConf conf, IProfilerUserWrite userProf);
    void IncQuestChestPoints(IProfilerRandomRead rand, IQuestsConf conf, IProfilerUserWrite userProf, int points);

    /// <summary>Replaces the quest chest by the next one, which is empty.</summary>
    void GenerateNewQuestChest(IProfilerRandomRead rand, IQuestsConf conf, IProfilerUserWrite userProf);

    /// <summary>Opens a quest. Returns false if it is already open.</summary>
    bool OpenQuest(eQuest quest, int sessionNum, DateTime startTime);

    /// <summary>Removes an open quest. Returns false if it is not open.</summary>
    bool CloseQuest(eQuest quest);

    /// <summary>Returns true if the quest is open.</summary>
    bool IsQuestExist(eQuest quest);

    /// <summary>Adds progress to the quest. Returns false if it is not open.</summary>
    bool IncQuest(eQuest quest, int count);

    /// <summary>Returns the progress of the quest.</summary>
    int GetQuestCount(eQuest quest);

    bool IsQuestNew(eQuest quest);
    void UnMarkQuestAsNew(eQuest quest);
    eQuest[] pr_OpenQuests { get; }
    int pr_OpenQuestsCount { get; }

    /// <summary>Returns the number that identifies this occurrence of the quest: each time a quest is opened, it gets a new one.</summary>
    int GetQuestId(eQuest quest);

    int GetQuestStartSession(eQuest quest);
    DateTime GetQuestStartTime(eQuest quest);

    /// <summary>Marks the quest as recently given, so that other quests are given first.</summary>
    void MarkQuest(eQuest quest);

    void ClearMarkedQuests();
    bool IsQuestMarked(eQuest quest);

    /// <summary>Returns true if any quest was marked by <see cref="MarkQuest"/>.</summary>
    bool IsSomeQuestsMarket();

    /// <summary>Id of the room of the last battle whose progress was added to the quests.</summary>
    string pr_LastBattleRoomId { get; set; }

    /// <summary>Time at which the current <see cref="pr_FreeChestState"/> began.</summary>
    DateTime pr_FreeChestTimeStamp { get; set; }
    eQuestFreeChestState pr_FreeChestState { get; set; }

    /// <summary>Returns one of the stored times at which new quests are due. The earliest has the index 0. Returns a time in 1970 if there is none at this index.</summary>
    DateTime GetQuestTime(int index);

    DateTime GetFirstQuestTime();
    DateTime GetLastQuestTime();
    void RemoveFirstQuestTime();
    void PushNextQuestTime(DateTime dt);

    /// <summary>Time at which the player last replaced a quest by another one.</summary>
    DateTime pr_LastSkipQuestTime { get; set; }

    /// <summary>Returns the seconds until the next free chest can be taken.</summary>
    /// <param name="wait_sec">Configured duration of the current wait.</param>
    int GetFreeChestWait(int wait_sec, DateTime now);

    /// <summary>Returns the seconds until the player may replace another quest.</summary>
    /// <param name="wait_sec">Configured time between two replacements.</param>
    int GetSkipWait(int wait_sec, DateTime now);

    /// <summary>Corrects the times at which new quests are due, if they were stored while the clock was ahead. Otherwise the player would have to wait too long.</summary>
    /// <param name="wait_sec">Configured time between two new quests.</param>
    void LimitQuestTimes(int wait_sec, DateTime now);
}
