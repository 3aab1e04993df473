/// <summary>Shows notifications of one kind, one after the other.</summary>
public abstract class NotificationsManager<TSelf, TItem> : Component where TSelf : NotificationsManager<TSelf, TItem>
{
    static readonly SceneSlot<TSelf> m_Inst = new();

    readonly Queue<TItem> m_Values = [];
    bool m_IsInProcess;

    /// <summary>Nothing happens in a scene without a manager.</summary>
    protected static void Push(TItem item)
    {
        if (m_Inst.Current is not { } manager)
            return;
        manager.m_Values.Enqueue(item);
        manager.TryToShowNextNotification();
    }

    protected abstract void Show(TItem item, Action onShowComplete);

    protected override void OnCreated() => m_Inst.TryTake((TSelf)this);
    protected override void OnDestroyed() => m_Inst.Release((TSelf)this);

    void TryToShowNextNotification()
    {
        if (m_IsInProcess || !m_Values.TryPeek(out var next))
            return;
        m_IsInProcess = true;
        Show(next, () =>
        {
            m_Values.Dequeue();
            m_IsInProcess = false;
            TryToShowNextNotification();
        });
    }
}
