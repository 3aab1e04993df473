/// <summary>The types of holiday events.</summary>
public enum eHolidayEvents
{
    HALLOWEEN = 0,
    MAGIC_STONES = 1,
    /// <summary>No event is running.</summary>
    EMPTY = 2,
    NEW_YEAR = 3,
    CHRISTMAS = 4,
}
