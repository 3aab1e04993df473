using NetWork;

/// <summary>
/// Says for all waits how long they still last. The clock may have been wrong when one began: what began later than now
/// begins now, so that no wait gets longer than it was at first.
/// </summary>
public static class Countdown
{
    /// <returns>True when the start was put right; it has to be stored anew.</returns>
    public static bool Correct(ref DateTime start, DateTime now)
    {
        if (start <= now)
            return false;
        start = now;
        return true;
    }

    /// <summary>Whole seconds since then, never below 0.</summary>
    public static long SecondsSince(DateTime start, DateTime now) => Math.Max(0, (now - start).Ticks / TimeSpan.TicksPerSecond);

    /// <summary>For a start that is kept in an object, and put right there. Without a start there is nothing to wait for.</summary>
    public static int SecondsLeft(this IDataObject stored, string key, long wait, DateTime now)
    {
        if (!stored.TryGet(key, out DateTime start))
            return 0;
        if (Correct(ref start, now))
            stored.Add(key, start);
        return (int)Math.Clamp(wait - SecondsSince(start, now), 0, int.MaxValue);
    }

    /// <summary>For a wait of which only the end is known: one that lies further ahead than the whole wait was set by a wrong clock.</summary>
    public static bool IsRunning(DateTime end, TimeSpan wait, DateTime now) => end > now && end - now <= wait;
}
