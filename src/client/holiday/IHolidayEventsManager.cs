namespace HolidayEvents;

/// <summary>Determines the current holiday event.</summary>
public interface IHolidayEventsManager
{
    IHolidayEvent? pr_CurrentEvent { get; }

    /// <summary>Raised when the current event was determined again. <see cref="pr_CurrentEvent"/> is then a new object, even if the event is the same as before.</summary>
    event Action? ev_OnChangeEvent;

    bool pr_IsInit { get; }

    void Init(IProfilerHolidayEventsWrite prof, IHolidayEventsConf conf, ICounterTimeStamp counterTimeStamp);
}
