using NetWork;

/// <summary>
/// Says for all waits how long they still last. The clock may have been ahead when one began, or may be behind now: no wait
/// gets longer than it was at first, and a clock that was behind for a while ends none.
/// </summary>
public static class Countdown
{
    const string WRONG_CLOCK = "start_by_wrong_clock";

    /// <summary>Whole seconds since then, never below 0.</summary>
    public static long SecondsSince(DateTime start, DateTime now) => Math.Max(0, (now - start).Ticks / TimeSpan.TicksPerSecond);

    /// <summary>For offers: rather too long than cut short by a clock that is behind.</summary>
    public static int SecondsLeft(DateTime start, long wait, DateTime now) => (int)Math.Clamp(wait - SecondsSince(start, now), 0, int.MaxValue);

    /// <summary>For a start that is kept in an object, which has no other. Without a start there is nothing to wait for.</summary>
    public static int SecondsLeft(this IDataObject stored, string key, long wait, DateTime now)
    {
        if (!stored.TryGet(key, out DateTime start))
            return 0;
        if (start <= now)
            stored.Remove(WRONG_CLOCK);
        else
        {
            // Far ahead it stays, and the wait is counted beside it: if the clock is wrong only now, it then goes on as it was.
            var place = SecondsSince(now, start) > wait ? WRONG_CLOCK : key;
            start = stored.Get(WRONG_CLOCK, now);
            stored.Add(place, start = start < now ? start : now);
        }
        return SecondsLeft(start, wait, now);
    }

    /// <summary>For a wait of which only the end is known: one that lies further ahead than the whole wait was set by a wrong clock.</summary>
    public static bool IsRunning(DateTime end, TimeSpan wait, DateTime now) => end > now && end - now <= wait;
}
