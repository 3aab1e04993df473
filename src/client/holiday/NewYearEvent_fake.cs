namespace HolidayEvents;

public sealed class NewYearEvent_fake(IHolidayEventsManager_fake_internal dynamicParent) : StagesEvent_fake(eHolidayEvents.NEW_YEAR, dynamicParent), INewYearEvent;
