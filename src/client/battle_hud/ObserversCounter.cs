/// <summary>Shows how many spectators watch the battle.</summary>
public interface IObserversCounter
{
    void Init(IGameObservers gameObserver);
}

/// <summary>Shows the number of spectators beside the icon of an eye, but only if there are any.</summary>
public sealed class ObserversCounter : Component, IObserversCounter
{
    public Label m_Text = null!;

    IGameObservers? m_GameObservers;

    public void Init(IGameObservers gameObserver)
    {
        m_GameObservers = gameObserver;
        UpdateCount();
        Subscriptions.Add(() => gameObserver.ev_OnObserversCountUpdate += UpdateCount, () => gameObserver.ev_OnObserversCountUpdate -= UpdateCount);
    }

    protected override void OnCreated()
    {
        Assert.Check(m_Text is not null, "ObserversCounter.Awake m_Text != null");
        Object.Active = false;
    }

    void UpdateCount()
    {
        var count = m_GameObservers!.pr_ObserversCount;
        Object.Active = count >= 1;
        m_Text.Text = count.Text();
    }
}
