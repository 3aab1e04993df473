namespace GameModel;

/// <summary>The strategy of battles without a holiday event. It adds no rules to the battle.</summary>
public sealed class HES_Empty() : HolidayEventsStartegyBase(ID)
{
    public static string ID => HolidayEventsConvert.ToStr(eHolidayEvents.EMPTY);

    protected override HolidayEventsStartegyBase Clone_phase_1() => new HES_Empty();
}
