using ZORIZ;

/// <summary>How chests tell the time that they still need.</summary>
public static class ChestTime
{
    public const int MINUTE = 60;
    public const int HOUR = 3600;

    /// <summary>Minutes and seconds; from an hour on hours and minutes.</summary>
    public static string Left(int ticks) => ticks < HOUR
        ? $"{Minutes(ticks / MINUTE)} {Seconds(ticks % MINUTE)}"
        : $"{Hours(ticks / HOUR)} {Minutes(ticks / MINUTE % MINUTE)}";

    public static string Hours(int number) => Amount(number, "MM_FREE_CHEST_H");
    public static string Minutes(int number) => Amount(number, "MM_FREE_CHEST_M");
    public static string Seconds(int number) => Amount(number, "MM_FREE_CHEST_S");

    static string Amount(int number, string unitId) => number.Text() + StringManager.GetInst().GetString(unitId);
}
