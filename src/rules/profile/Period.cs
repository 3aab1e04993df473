namespace Prof;

/// <summary>A configured length of time in seconds. One below 1 counts as not set, which is reported once.</summary>
public sealed class Period(string name, Func<int> read)
{
    bool m_IsReported;

    /// <summary>False: there is nothing to divide by.</summary>
    public bool TryGet(out int seconds)
    {
        seconds = read();
        if (seconds >= 1)
            return true;
        Assert.Check(m_IsReported, $"{name} is not set: {seconds}");
        m_IsReported = true;
        return false;
    }

    /// <summary>How many whole periods fit; 0 when it is not set.</summary>
    public int CountIn(double seconds) => TryGet(out var length) ? (int)(seconds / length) : 0;
}
