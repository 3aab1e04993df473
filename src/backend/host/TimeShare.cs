namespace Quillmark.Backend;

/// <summary>
/// What a player takes of the host's time, on all his links together. Who asks for what costs much rests between two requests,
/// and the others have their turn.
/// </summary>
sealed class TimeShare
{
    /// <summary>A fifth of the time: no game comes near.</summary>
    const int Part = 5;

    /// <summary>A start asks for many things at once, and the first start of all is slow.</summary>
    static readonly TimeSpan s_AtOnce = TimeSpan.FromSeconds(5);

    /// <summary>What takes longer is no request's fault: the machine slept, or stood still for a moment.</summary>
    static readonly TimeSpan s_Longest = TimeSpan.FromSeconds(1);

    static readonly TimeSpan s_LongestRest = TimeSpan.FromSeconds(10), s_Look = TimeSpan.FromMilliseconds(20);

    /// <summary>By then all that was taken is made good.</summary>
    TimeSpan m_Even;

    /// <summary>What the store has to do for him.</summary>
    int m_UnderWay;

    public bool IsEven(TimeSpan now) => m_Even <= now && m_UnderWay == 0;

    public void Begin() => m_UnderWay++;

    public void End(TimeSpan now, TimeSpan time)
    {
        m_UnderWay--;
        Take(now, time);
    }

    public void Take(TimeSpan now, TimeSpan time) => m_Even = (m_Even > now ? m_Even : now) + Part * (time < s_Longest ? time : s_Longest);

    /// <summary>How long his next request waits.</summary>
    public TimeSpan RestAt(TimeSpan now)
    {
        var debt = m_Even - now;
        if (debt > s_AtOnce)
            return debt - s_AtOnce < s_LongestRest ? debt - s_AtOnce : s_LongestRest;
        // What many requests cost together is known too late.
        return debt > s_AtOnce / 2 && m_UnderWay > 0 ? s_Look : TimeSpan.Zero;
    }
}
