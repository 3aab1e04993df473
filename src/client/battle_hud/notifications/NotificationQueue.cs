/// <summary>Shows one thing after the other. Each calls what it is given when the next may come.</summary>
public sealed class NotificationQueue
{
    /// <summary>The first of them is up.</summary>
    readonly Queue<Action<Action>> m_Values = [];

    public void Push(Action<Action> show)
    {
        m_Values.Enqueue(show);
        if (m_Values.Count == 1)
            show(ShowNext);
    }

    void ShowNext()
    {
        m_Values.Dequeue();
        if (m_Values.TryPeek(out var next))
            next(ShowNext);
    }
}
