using Prof;
using ProfConfig;

namespace HolidayPack;

public interface IHolidayPackManager
{
    void Init(IProfilerHolidayEventsWrite prof, IHolidayEventsConf holidayEventsConf, IShopConf shopConf, ICounterTimeStamp counterTimeStamp);
}

/// <summary>Offers the packs of a seasonal event. None is offered yet.</summary>
public sealed class HolidayPackManager : IHolidayPackManager
{
    public static IHolidayPackManager Inst { get; } = new HolidayPackManager();

    public void Init(IProfilerHolidayEventsWrite prof, IHolidayEventsConf holidayEventsConf, IShopConf shopConf, ICounterTimeStamp counterTimeStamp) { }
}
