using Quillmark.Engine;

/// <summary>Shows the names of combos one after the other.</summary>
public sealed class ComboNotificationsManager : Component
{
    static readonly SceneSlot<ComboNotificationsManager> m_Inst = new();

    readonly Queue<(bool IsBlue, string Text)> m_Values = [];
    bool m_IsInProcess;

    public static void Create(bool isBlue, string text)
    {
        if (m_Inst.Current is not { } manager)
            return;
        manager.m_Values.Enqueue((isBlue, text));
        manager.TryToShowNextNotification();
    }

    protected override void OnCreated() => m_Inst.TryTake(this);
    protected override void OnDestroyed() => m_Inst.Release(this);

    void TryToShowNextNotification()
    {
        if (m_IsInProcess || !m_Values.TryPeek(out var next))
            return;
        m_IsInProcess = true;
        ComboNotification.Create(next.IsBlue, next.Text, Object, () =>
        {
            m_Values.Dequeue();
            m_IsInProcess = false;
            TryToShowNextNotification();
        });
    }
}
