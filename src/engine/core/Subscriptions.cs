namespace Quillmark.Engine;

/// <summary>A list of event subscriptions that are all ended together.</summary>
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
        m_Ends.ForEach(Guard.Call);
        m_Ends.Clear();
    }
}
