public sealed class GameFocusTracer : Component, IGameFocusTracer
{
    static readonly SceneSlot<GameFocusTracer> s_Slot = new();

    public static IGameFocusTracer? Inst => s_Slot.Current;

    public event Action<bool>? ev_OnApplicationPause;

    protected override void OnCreated()
    {
        if (!s_Slot.TryTake(this))
        {
            Object.Destroy();
            return;
        }
        App.Paused += OnPaused;
        App.Resumed += OnResumed;
    }

    protected override void OnDestroyed()
    {
        s_Slot.Release(this);
        App.Paused -= OnPaused;
        App.Resumed -= OnResumed;
    }

    void OnPaused() => ev_OnApplicationPause?.Invoke(true);
    void OnResumed() => ev_OnApplicationPause?.Invoke(false);
}
