using Game;
using ProfConfig;
using Quillmark.Engine;

/// <summary>A row for each open quest, and a waiting one for each that is to come.</summary>
public sealed class QuestScene_questsManager : Component
{
    /// <summary>From row to row.</summary>
    public const float PITCH = 282;

    public SceneObject m_ScrollViewContent = null!;

    readonly List<SceneObject> m_QuestBaseList = [];
    readonly List<SceneObject> m_Rows = [];
    readonly Subscriptions m_Subscriptions = new();

    public void Init()
    {
        for (var i = 0; i < ProfileConfigManager.Inst!.pr_Conf!.pr_Quests.pr_QuestsCount; i++)
            m_QuestBaseList.Add(UiRect.New($"Slot{i}", QuestScene_quest.WIDTH, QuestScene_quest.HEIGHT, m_ScrollViewContent));
        Listen();
        OnChangeQuests();
    }

    public void OnQuestCreate(eQuest quest) => OnChangeQuests();
    public void OnQuestRemove(eQuest quest) => OnChangeQuests();

    public void OnChangeQuests()
    {
        m_Rows.ForEach(static row => row.Destroy());
        m_Rows.Clear();
        var open = QuestsManager.Inst.pr_OpenQuests;
        for (var i = 0; i < m_QuestBaseList.Count; i++)
            m_Rows.Add(i < open.Length
                ? QuestScene_quest.Create(open[i], m_QuestBaseList[i], m_Subscriptions.Clear, OnAfterTake).Object
                : QuestScene_waitingQuest.Create(i - open.Length, m_QuestBaseList[i]).Object);
    }

    protected override void OnDestroyed() => m_Subscriptions.Clear();

    void Listen()
    {
        var quests = QuestsManager.Inst;
        m_Subscriptions.Add(() => quests.ev_OnQuestCreated += OnQuestCreate, () => quests.ev_OnQuestCreated -= OnQuestCreate);
        m_Subscriptions.Add(() => quests.ev_OnQuestRemoved += OnQuestRemove, () => quests.ev_OnQuestRemoved -= OnQuestRemove);
        m_Subscriptions.Add(() => quests.ev_OnQuestSkiped += OnChangeQuests, () => quests.ev_OnQuestSkiped -= OnChangeQuests);
    }

    void OnAfterTake()
    {
        // The reward of a quest may still be on its way when the window has gone.
        if (IsRemoved)
            return;
        Listen();
        OnChangeQuests();
    }
}
