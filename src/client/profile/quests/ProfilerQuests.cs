using NetWork;

namespace Prof;

/// <summary>The part of the profile with the player's quests, the quest chest and the free chests on the quest screen.</summary>
public sealed partial class ProfilerQuests() : ProfilerBase("prof_quests"), IProfilerQuestsWrite
{
    static readonly DateTime NEVER = new(1970, 1, 1);

    public eQuest[] pr_OpenQuests => [.. OpenRecords.Select(record => Quest.FromStr(record.ForcedGetString("id")))];
    public int pr_OpenQuestsCount => Quests.GetCount();

    public string pr_LastBattleRoomId
    {
        get => pr_MyDataObject.Get("last_battle_room_id", "");
        set => pr_MyDataObject.Add("last_battle_room_id", value);
    }

    public DateTime pr_FreeChestTimeStamp
    {
        get => FreeChest.Get("dt", DateTime.UtcNow);
        set => FreeChest.Add("dt", value);
    }

    public eQuestFreeChestState pr_FreeChestState
    {
        get => FreeChest.GetNumbered<eQuestFreeChestState>("state");
        set => FreeChest.AddNumbered("state", value);
    }

    public DateTime pr_LastSkipQuestTime
    {
        get => pr_MyDataObject.Get("last_skip_quest_time", NEVER);
        set => pr_MyDataObject.Add("last_skip_quest_time", value);
    }

    IDataArray Quests => pr_MyDataObject.GetDataArrayOrCreate("quests");
    IDataArray MarkedQuests => pr_MyDataObject.GetDataArrayOrCreate("marked_quests");
    IDataArray NextQuestTime => pr_MyDataObject.GetDataArrayOrCreate("next_quest_time");
    IDataObject FreeChest => pr_MyDataObject.GetDataObjOrCreate("free_chest");

    IEnumerable<IDataObject> OpenRecords
    {
        get
        {
            var quests = Quests;
            for (var i = 0; i < quests.GetCount(); i++)
                yield return quests.ForcedGetDataObjectOrReturnEmpty(i);
        }
    }

    public bool OpenQuest(eQuest quest, int sessionNum, DateTime startTime)
    {
        if (IsQuestExist(quest))
            return false;
        var record = Quests.AddDataObject();
        record.Add("id", Quest.ToStr(quest));
        record.Add("count", 0);
        record.Add("is_new", true);
        pr_MyDataObject.Inc("quest_counter");
        record.Add("unique_id", pr_MyDataObject.Get("quest_counter", 0));
        record.Add("session", sessionNum);
        record.Add("start_time", startTime);
        return true;
    }

    public bool CloseQuest(eQuest quest)
    {
        var index = OpenRecords.ToList().FindIndex(record => Is(record, quest));
        if (index >= 0)
            Quests.RemoveAt(index);
        return index >= 0;
    }

    public bool IsQuestExist(eQuest quest) => Find(quest) is not null;

    public bool IncQuest(eQuest quest, int count)
    {
        var record = Find(quest);
        record?.Add("count", record.ForcedGetInt("count") + count);
        return record is not null;
    }

    public int GetQuestCount(eQuest quest) => Find(quest)?.ForcedGetInt("count") ?? 0;
    public bool IsQuestNew(eQuest quest) => Find(quest)?.ForcedGetBool("is_new") ?? false;

    public void UnMarkQuestAsNew(eQuest quest)
    {
        foreach (var record in OpenRecords)
            if (Is(record, quest))
                record.Add("is_new", false);
    }

    public int GetQuestId(eQuest quest) => Find(quest)?.Get("unique_id", 0) ?? 0;
    public int GetQuestStartSession(eQuest quest) => Find(quest)?.Get("session", 0) ?? 0;
    public DateTime GetQuestStartTime(eQuest quest) => Find(quest)?.Get("start_time", NEVER) ?? NEVER;

    public void MarkQuest(eQuest quest) => MarkedQuests.TryAddNew(Quest.ToStr(quest));
    public void ClearMarkedQuests() => MarkedQuests.Clear();
    public bool IsQuestMarked(eQuest quest) => MarkedQuests.Strings().Contains(Quest.ToStr(quest));
    public bool IsSomeQuestsMarket() => MarkedQuests.GetCount() > 0;

    public DateTime GetQuestTime(int index) => NextQuestTime.Get(index, NEVER);
    public DateTime GetFirstQuestTime() => GetQuestTime(0);
    public DateTime GetLastQuestTime() => GetQuestTime(NextQuestTime.GetCount() - 1);

    public void RemoveFirstQuestTime()
    {
        if (NextQuestTime.GetCount() > 0)
            NextQuestTime.RemoveAt(0);
    }

    public void PushNextQuestTime(DateTime dt) => NextQuestTime.Add(dt);

    public int GetFreeChestWait(int wait_sec, DateTime now) => FreeChest.SecondsLeft("dt", wait_sec, now);
    public int GetSkipWait(int wait_sec, DateTime now) => pr_MyDataObject.SecondsLeft("last_skip_quest_time", wait_sec, now);

    public void LimitQuestTimes(int wait_sec, DateTime now)
    {
        var times = NextQuestTime;
        for (var i = 0; i < times.GetCount(); i++)
        {
            // Each wait begins when the previous one ends, so this is the latest possible time. A later one may have been stored while the clock was ahead.
            var latest = now.AddSeconds(wait_sec * (i + 1L));
            if (times.Get(i, NEVER) > latest)
                times.Set(i, latest);
        }
    }

    IDataObject? Find(eQuest quest) => OpenRecords.FirstOrDefault(record => Is(record, quest));
    static bool Is(IDataObject record, eQuest quest) => record.ForcedGetString("id") == Quest.ToStr(quest);
}
