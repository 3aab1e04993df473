namespace HolidayEvents;

/// <summary>Stands for the time after a simulated event.</summary>
public sealed class EmptyEvent_fake : IEmptyEvent
{
    public eHolidayEvents pr_EventType => eHolidayEvents.EMPTY;
    public uint pr_RemainingTime => 100;
    public bool pr_IsNextEventExist => false;
    public eHolidayEvents pr_NextEvent => eHolidayEvents.CHRISTMAS;

    public T? To<T>() where T : class => this as T;
}
