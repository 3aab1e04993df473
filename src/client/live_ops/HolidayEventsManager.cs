using Prof;
using ProfConfig;

namespace HolidayEvents;

public interface IHolidayEventsManager
{
    IHolidayEvent? pr_CurrentEvent { get; }

    void Init(IProfilerHolidayEventsWrite prof, IHolidayEventsConf conf, ICounterTimeStamp counterTimeStamp);

    /// <summary>Another event runs, or none any more.</summary>
    event Action? ev_OnChangeEvent;
}

/// <summary>Runs the seasonal events. None runs yet.</summary>
public sealed class HolidayEventsManager : IHolidayEventsManager
{
    public static IHolidayEventsManager Inst { get; set; } = new HolidayEventsManager();

    public IHolidayEvent? pr_CurrentEvent => null;
    public event Action? ev_OnChangeEvent { add { } remove { } }

    public void Init(IProfilerHolidayEventsWrite prof, IHolidayEventsConf conf, ICounterTimeStamp counterTimeStamp) { }
}
