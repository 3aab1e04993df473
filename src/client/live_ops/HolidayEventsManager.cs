using Prof;
using ProfConfig;

namespace HolidayEvents;

public interface IHolidayEventsManager
{
    void Init(IProfilerHolidayEventsWrite prof, IHolidayEventsConf conf, ICounterTimeStamp counterTimeStamp);
}

/// <summary>Runs the seasonal events. None runs yet.</summary>
public sealed class HolidayEventsManager : IHolidayEventsManager
{
    public static IHolidayEventsManager Inst { get; } = new HolidayEventsManager();

    public void Init(IProfilerHolidayEventsWrite prof, IHolidayEventsConf conf, ICounterTimeStamp counterTimeStamp) { }
}
