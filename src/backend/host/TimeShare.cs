namespace Quillmark.Backend;

/// <summary>
/// What a player takes of the host's time, on all his links together. Who asks for what costs much rests between two requests,
/// and the others have their turn.
/// </summary>
/// <param name="part">He may take one of so many parts.</param>
/// <param name="atOnce">What he may have taken too early.</param>
/// <param name="address">All who come from there; null when that says nothing.</param>
sealed class TimeShare(int part, TimeSpan atOnce, TimeShare? address)
{
    /// <summary>What takes longer is no request's fault: the machine slept, or stood still for a moment.</summary>
    static readonly TimeSpan s_Longest = TimeSpan.FromSeconds(1);

    static readonly TimeSpan s_LongestRest = TimeSpan.FromSeconds(10), s_Look = TimeSpan.FromMilliseconds(20);

    /// <summary>By then all that was taken is made good.</summary>
    TimeSpan m_Even;

    /// <summary>What the store has to do for him.</summary>
    int m_UnderWay;

    /// <summary>No game comes near a fifth, but its start asks for many things at once, and the first start of all is slow.</summary>
    public static TimeShare OfPlayer(TimeShare? address) => new(5, TimeSpan.FromSeconds(5), address);

    /// <summary>A school takes less than half of the time, also when all come in together.</summary>
    public static TimeShare OfAddress() => new(2, TimeSpan.FromSeconds(10), null);

    public bool IsEven(TimeSpan now) => m_Even <= now && m_UnderWay == 0;

    public void Begin()
    {
        m_UnderWay++;
        address?.Begin();
    }

    public void End(TimeSpan now, TimeSpan time)
    {
        m_UnderWay--;
        m_Even = (m_Even > now ? m_Even : now) + part * (time < s_Longest ? time : s_Longest);
        address?.End(now, time);
    }

    /// <summary>How long his next request waits.</summary>
    public TimeSpan RestAt(TimeSpan now)
    {
        var debt = m_Even - now;
        // What many requests cost together is known too late.
        var rest = debt > atOnce ? debt - atOnce : debt > atOnce / 2 && m_UnderWay > 0 ? s_Look : TimeSpan.Zero;
        if (address?.RestAt(now) is { } longer && longer > rest)
            rest = longer;
        return rest < s_LongestRest ? rest : s_LongestRest;
    }
}
