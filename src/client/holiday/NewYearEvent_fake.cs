namespace HolidayEvents;

/// <summary>A simulated New Year event for developers.</summary>
public sealed class NewYearEvent_fake(IHolidayEventsManager_fake_internal dynamicParent) : StagesEvent_fake(eHolidayEvents.NEW_YEAR, dynamicParent), INewYearEvent;
