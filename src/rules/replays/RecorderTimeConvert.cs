namespace BattleArhive;

public static class RecorderTimeConvert
{
    const double SECONDS_IN_HOUR = 3600;

    /// <summary>The hour by which battles are filed, counted from 1970.</summary>
    public static int CalcDtIndex(DateTime dateTime) => (int)((dateTime - DateTime.UnixEpoch).TotalSeconds / SECONDS_IN_HOUR);

    /// <summary>A moment that a message brought; one that no calendar knows is reported.</summary>
    internal static DateTime FromTicks(long ticks)
    {
        var isMoment = ticks >= 0 && ticks <= DateTime.MaxValue.Ticks;
        Assert.Check(isMoment, $"RecorderTimeConvert.FromTicks: incorrect ticks {ticks}");
        return isMoment ? new(ticks) : default;
    }
}
