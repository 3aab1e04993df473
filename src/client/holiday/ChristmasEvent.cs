namespace HolidayEvents;

/// <summary>The current Christmas event, in which the player collects items.</summary>
public sealed class ChristmasEvent(HolidayEventsConf.StagesEventConf conf, IHolidayEventConf? nextConf, ProfStagesEvent prof, ICounterTimeStamp timeStamp)
    : StagesEvent(conf, nextConf, prof, timeStamp), IChristmasEvent;
