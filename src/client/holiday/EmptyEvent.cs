namespace HolidayEvents;

/// <summary>Stands for the time between two holiday events.</summary>
public sealed class EmptyEvent(IHolidayEventConf? nextConf, ICounterTimeStamp timeStamp) : HolidayEvent(null, nextConf, timeStamp), IEmptyEvent
{
    public override eHolidayEvents pr_EventType => eHolidayEvents.EMPTY;
    public bool pr_IsNextEventExist => pr_NextConf is not null;
    public eHolidayEvents pr_NextEvent => pr_NextConf?.pr_Type ?? eHolidayEvents.EMPTY;
    public override bool IsNeedLifeAfterTimeLeft => false;
    public override bool IsCompleteLogic => false;
}
