using Game;
using Prof;

public interface IQuestsManager
{
    void Init();

    /// <summary>Only open quests count.</summary>
    void IncQuestCounter(eQuest quest, int count);
    void IncQuestCounter(IReadOnlyDictionary<eQuest, int> quests);

    /// <summary>The battle that was counted last.</summary>
    string pr_LastBattleRoomId { get; set; }

    bool pr_IsQuestChestFull { get; }

    /// <summary>Open quests that the player has not seen and not finished.</summary>
    int pr_NewQuests { get; }

    eQuest[] pr_OpenQuests { get; }
    bool IsQuestFull(eQuest quest);
    eQuestFreeChestState pr_FreeChestState { get; }
    event Action? ev_OnSomeChanged;
}

/// <summary>Gives quests and counts them. There are none yet.</summary>
public sealed class QuestsManager : IQuestsManager
{
    public static IQuestsManager Inst { get; } = new QuestsManager();

    public bool pr_IsQuestChestFull => false;
    public int pr_NewQuests => 0;
    public eQuest[] pr_OpenQuests => [];
    public eQuestFreeChestState pr_FreeChestState => eQuestFreeChestState.WAITING_1;
    public event Action? ev_OnSomeChanged { add { } remove { } }

    public string pr_LastBattleRoomId
    {
        get => ProfileManager.Inst!.MyProf.pr_Quests.pr_LastBattleRoomId;
        set => ProfileManager.Inst!.MyProf.pr_Quests.pr_LastBattleRoomId = value;
    }

    public void Init() { }
    public void IncQuestCounter(eQuest quest, int count) { }
    public void IncQuestCounter(IReadOnlyDictionary<eQuest, int> quests) { }
    public bool IsQuestFull(eQuest quest) => false;
}
