namespace HolidayEvents;

public sealed class ChristmasEvent_fake(IHolidayEventsManager_fake_internal dynamicParent) : StagesEvent_fake(eHolidayEvents.CHRISTMAS, dynamicParent), IChristmasEvent;
