namespace HolidayEvents;

/// <summary>Determines the current holiday event.</summary>
public interface IHolidayEventsManager
{
    IHolidayEvent? pr_CurrentEvent { get; }

    /// <summary>Raised when the current event was determined again. It is then a new object, even if it is the same event as before.</summary>
    event Action? ev_OnChangeEvent;

    bool pr_IsInit { get; }

    void Init(IProfilerHolidayEventsWrite prof, IHolidayEventsConf conf, ICounterTimeStamp counterTimeStamp);
}
