/// <summary>Shows each step of a quest, one after the other.</summary>
public sealed partial class QuestsNotificationManager : Component
{
    readonly record struct Obj(eQuest m_Quest, int m_CountBefore, int m_CountAfter);

    public SceneObject m_NotifParent = null!;

    readonly Queue<Obj> m_List = [];
    IQuestsManager m_Quests = null!;
    bool m_IsSomeInProcess;

    protected override void OnCreated()
    {
        m_Quests = QuestsManager.Inst;
        m_Quests.ev_OnQuestChangeCount += OnQuestChangeCount;
    }

    protected override void OnDestroyed() => m_Quests.ev_OnQuestChangeCount -= OnQuestChangeCount;

    void OnQuestChangeCount(eQuest quest, int countBefore, int countAfter)
    {
        if (countBefore >= countAfter)
            return;
        m_List.Enqueue(new(quest, countBefore, countAfter));
        TryToShow();
    }

    void TryToShow()
    {
        if (m_IsSomeInProcess || !m_List.TryDequeue(out var next))
            return;
        m_IsSomeInProcess = true;
        // An opened chest tells up there what it holds.
        m_NotifParent.Rect!.AnchoredPosition = new(0, Scenes.FindComponent<OpenChestScene>() is null ? -FROM_TOP : -FROM_TOP_OF_CHEST);
        QuestNotification.Create(next.m_Quest, next.m_CountBefore, next.m_CountAfter, m_NotifParent, () =>
        {
            m_IsSomeInProcess = false;
            TryToShow();
        });
    }
}
