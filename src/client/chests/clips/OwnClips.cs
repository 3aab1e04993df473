/// <summary>The game's own little films. Nobody pays for them, and they tell nobody who is watching.</summary>
public sealed class OwnClips(Component owner)
{
    /// <summary>Between two films, so that a chest still takes some waiting.</summary>
    const float PAUSE = 60;

    public bool pr_IsLoaded { get; private set; }

    public event Action? ev_OnLoadedOrExpired;
    public event Action? ev_OnShown;

    /// <summary>Seen to its end: the reward is earned.</summary>
    public event Action? ev_OnFinished;

    /// <summary>Tells whether it was seen to its end.</summary>
    public event Action<bool>? ev_OnClosed;

    public void Init() => SetLoaded();

    /// <summary>Only when one is loaded.</summary>
    public void Show()
    {
        pr_IsLoaded = false;
        ClipScreen.Create(owner.Object, isFinished =>
        {
            if (isFinished)
                ev_OnFinished?.Invoke();
            ev_OnClosed?.Invoke(isFinished);
            if (owner.IsLive)
                CoroutineInterpolator.TimerUnmanaged(owner, PAUSE, SetLoaded);
        });
        ev_OnShown?.Invoke();
    }

    void SetLoaded()
    {
        pr_IsLoaded = true;
        ev_OnLoadedOrExpired?.Invoke();
    }
}
