namespace HolidayEvents;

public sealed class HalloweenEvent(HolidayEventsConf.StagesEventConf conf, IHolidayEventConf? nextConf, ProfStagesEvent prof, ICounterTimeStamp timeStamp)
    : StagesEvent(conf, nextConf, prof, timeStamp), IHalloweenEvent;
