using Prof;
using ProfConfig;

namespace HolidayPack;

/// <summary>The pack of the current event.</summary>
public interface IHolidayPackConf
{
    IHolidayPack? pr_HolidayPack { get; }
    void BuyPack(string id);
}

public interface IHolidayPackManager
{
    /// <summary>Null while nothing is on offer.</summary>
    IHolidayPackConf? pr_Pack { get; }

    void Init(IProfilerHolidayEventsWrite prof, IHolidayEventsConf holidayEventsConf, IShopConf shopConf, ICounterTimeStamp counterTimeStamp);
}

/// <summary>Offers the packs of a seasonal event. None is offered yet.</summary>
public sealed class HolidayPackManager : IHolidayPackManager
{
    public static IHolidayPackManager Inst { get; } = new HolidayPackManager();

    public IHolidayPackConf? pr_Pack => null;

    public void Init(IProfilerHolidayEventsWrite prof, IHolidayEventsConf holidayEventsConf, IShopConf shopConf, ICounterTimeStamp counterTimeStamp) { }
}
