namespace HolidayEvents;

/// <summary>A simulated Halloween event for developers.</summary>
public sealed class HalloweenEvent_fake(IHolidayEventsManager_fake_internal dynamicParent) : StagesEvent_fake(eHolidayEvents.HALLOWEEN, dynamicParent), IHalloweenEvent;
