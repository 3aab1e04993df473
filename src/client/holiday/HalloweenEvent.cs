namespace HolidayEvents;

/// <summary>The current Halloween event, in which the player collects pumpkins.</summary>
public sealed class HalloweenEvent(HolidayEventsConf.StagesEventConf conf, IHolidayEventConf? nextConf, ProfStagesEvent prof, ICounterTimeStamp timeStamp)
    : StagesEvent(conf, nextConf, prof, timeStamp), IHalloweenEvent;
