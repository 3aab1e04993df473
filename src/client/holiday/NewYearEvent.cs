namespace HolidayEvents;

public sealed class NewYearEvent(HolidayEventsConf.StagesEventConf conf, IHolidayEventConf? nextConf, ProfStagesEvent prof, ICounterTimeStamp timeStamp)
    : StagesEvent(conf, nextConf, prof, timeStamp), INewYearEvent;
