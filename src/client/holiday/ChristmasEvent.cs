namespace HolidayEvents;

public sealed class ChristmasEvent(HolidayEventsConf.StagesEventConf conf, IHolidayEventConf? nextConf, ProfStagesEvent prof, ICounterTimeStamp timeStamp)
    : StagesEvent(conf, nextConf, prof, timeStamp), IChristmasEvent;
