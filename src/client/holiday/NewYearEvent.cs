namespace HolidayEvents;

/// <summary>The current New Year event, in which the player collects items.</summary>
public sealed class NewYearEvent(HolidayEventsConf.StagesEventConf conf, IHolidayEventConf? nextConf, ProfStagesEvent prof, ICounterTimeStamp timeStamp)
    : StagesEvent(conf, nextConf, prof, timeStamp), INewYearEvent;
