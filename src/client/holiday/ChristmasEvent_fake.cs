namespace HolidayEvents;

/// <summary>A simulated Christmas event for developers.</summary>
public sealed class ChristmasEvent_fake(IHolidayEventsManager_fake_internal dynamicParent) : StagesEvent_fake(eHolidayEvents.CHRISTMAS, dynamicParent), IChristmasEvent;
