namespace Quillmark.Backend;

/// <summary>
/// What a guest may take of something that comes back with time. It is his house's, and he has a little of his own for when others
/// there have taken that.
/// </summary>
sealed class Share(Share? among, Allowance? own)
{
    readonly Allowance m_Own = own ?? new(0, TimeSpan.MaxValue);
    Share? m_Among = among;

    public void MoveTo(Share among) => m_Among = among;
    public bool IsWhole(TimeSpan now) => m_Own.IsWhole(now);
    public long Left(TimeSpan now) => Math.Max(m_Own.Left(now), m_Among?.Left(now) ?? 0);

    /// <summary>Until there is some.</summary>
    public TimeSpan GetRest(TimeSpan now) => new(Math.Min(m_Own.GetRest(now).Ticks, m_Among?.GetRest(now).Ticks ?? long.MaxValue));

    /// <summary>Also what has still to come: nobody knows before how much it will be.</summary>
    public void Take(TimeSpan now, long size)
    {
        if (m_Among?.Left(now) > 0)
            m_Among.Take(now, size);
        else
            m_Own.Owe(now, size);
    }
}
