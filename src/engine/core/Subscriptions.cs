namespace Quillmark.Engine;

/// <summary>Collects the event subscriptions, so that all of them can be ended at once.</summary>
public sealed class Subscriptions
{
    readonly List<Action> m_Ends = [];

    public void Add(Action subscribe, Action unsubscribe)
    {
        subscribe();
        m_Ends.Add(unsubscribe);
    }

    public void Clear()
    {
        m_Ends.ForEach(static end => end());
        m_Ends.Clear();
    }
}
