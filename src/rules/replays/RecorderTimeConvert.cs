namespace BattleArhive;

/// <summary>Calculates the hour by which recorded battles are indexed.</summary>
public static class RecorderTimeConvert
{
    const double SECONDS_IN_HOUR = 3600;

    /// <summary>Returns the number of complete hours since 1970 UTC.</summary>
    public static int CalcDtIndex(DateTime dateTime) => (int)((dateTime - DateTime.UnixEpoch).TotalSeconds / SECONDS_IN_HOUR);
}
