/// <summary>Converts the types of holiday events to their names in the configuration and in stored data, and back.</summary>
public static class HolidayEventsConvert
{
    static readonly string[] s_Names = Enum.GetNames<eHolidayEvents>();

    public static string ToStr(eHolidayEvents val)
    {
        if ((uint)val < (uint)s_Names.Length)
            return s_Names[(int)val];
        Assert.Check(false, $"HolidayEventsConvert.ToStr: unknown val {val}");
        return s_Names[(int)eHolidayEvents.EMPTY];
    }

    public static eHolidayEvents FromStr(string? value)
    {
        var index = Array.IndexOf(s_Names, value);
        Assert.Check(index >= 0, $"HolidayEventsConvert.FromStr: unknown val {value}");
        return index < 0 ? eHolidayEvents.EMPTY : (eHolidayEvents)index;
    }
}
