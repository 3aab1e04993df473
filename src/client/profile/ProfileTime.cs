namespace Prof;

/// <summary>
/// The clock of one profile. The timers of a profile never let go of their clock, so it is this one that the server's clock
/// lets go of.
/// </summary>
public sealed class ProfileTime : ICounterTimeStamp, IDisposable
{
    readonly ICounterTimeStamp m_Source;

    /// <param name="isTicking">False for a profile that is only looked at.</param>
    public ProfileTime(ICounterTimeStamp source, bool isTicking)
    {
        m_Source = source;
        if (isTicking)
            source.ev_OnUpdate_sec += OnUpdate_sec;
    }

    public event Action? ev_OnUpdate_sec;

    public DateTime pr_TimeStamp => m_Source.pr_TimeStamp;
    public void Dispose() => m_Source.ev_OnUpdate_sec -= OnUpdate_sec;

    void OnUpdate_sec() => ev_OnUpdate_sec?.Invoke();
}
