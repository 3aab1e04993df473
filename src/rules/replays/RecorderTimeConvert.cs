namespace BattleArhive;

public static class RecorderTimeConvert
{
    const double SECONDS_IN_HOUR = 3600;

    /// <summary>The hour by which battles are filed, counted from 1970.</summary>
    public static int CalcDtIndex(DateTime dateTime) => (int)((dateTime - DateTime.UnixEpoch).TotalSeconds / SECONDS_IN_HOUR);
}
