namespace HolidayEvents;

/// <summary>What runs now: its goals come from the schedule, the player's progress lies in his profile. Callers save that.</summary>
/// <param name="conf">None between two events.</param>
public abstract class HolidayEvent(IHolidayEventConf? conf, IHolidayEventConf? nextConf, ICounterTimeStamp timeStamp) : IHolidayEvent
{
    bool m_IsLive;

    /// <summary>Its time is up or all is taken, and nothing is left to wait for.</summary>
    public event Action? ev_OnComplete;

    public abstract eHolidayEvents pr_EventType { get; }
    public uint pr_RemainingTime => GetRemainingTime(conf?.pr_End ?? nextConf?.pr_Start ?? DateTime.MaxValue, timeStamp);

    /// <summary>A reached reward is still to be taken.</summary>
    public abstract bool IsNeedLifeAfterTimeLeft { get; }

    /// <summary>Nothing is left to take.</summary>
    public abstract bool IsCompleteLogic { get; }

    protected IHolidayEventConf? pr_NextConf => nextConf;
    protected bool pr_IsTimeLeft => pr_RemainingTime == 0;

    public T? To<T>() where T : class => this as T;
    public bool CompareConfig(IHolidayEventConf? other) => IsSame(conf, other);
    public bool CompareNextConfig(IHolidayEventConf? other) => IsSame(nextConf, other);

    public static uint GetRemainingTime(DateTime end, ICounterTimeStamp timeStamp) =>
        (long)(end - timeStamp.pr_TimeStamp).TotalSeconds is var seconds and > 0 ? (uint)seconds : 0;

    public void Start()
    {
        m_IsLive = true;
        timeStamp.ev_OnUpdate_sec += OnUpdate_sec;
    }

    public void Stop()
    {
        m_IsLive = false;
        timeStamp.ev_OnUpdate_sec -= OnUpdate_sec;
    }

    protected void Complete()
    {
        if (!m_IsLive)
            return;
        Stop();
        ev_OnComplete?.Invoke();
    }

    void OnUpdate_sec()
    {
        if (!pr_IsTimeLeft)
            return;
        if (IsNeedLifeAfterTimeLeft)
            timeStamp.ev_OnUpdate_sec -= OnUpdate_sec;
        else
            Complete();
    }

    static bool IsSame(IHolidayEventConf? one, IHolidayEventConf? other) =>
        one is null || other is null ? one is null && other is null : one.Compare(other);
}
