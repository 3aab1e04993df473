namespace Quillmark.Backend;

/// <summary>
/// What a guest may take of something that comes back with time. It is his house's, and he has a little of his own for when others
/// there have taken that.
/// </summary>
sealed class Share(Share? among, Allowance? own)
{
    readonly Allowance? m_Own = own;

    /// <summary>None above a house: what all take together has no end.</summary>
    Share? m_Among = among?.m_Own is null ? null : among;

    public void MoveTo(Share among) => m_Among = among;
    public bool IsWhole(TimeSpan now) => m_Own?.IsWhole(now) != false;
    public long Left(TimeSpan now) => Math.Max(m_Own?.Left(now) ?? 0, m_Among?.Left(now) ?? 0);

    /// <summary>Until there is some.</summary>
    public TimeSpan GetRest(TimeSpan now) => new(Math.Min(m_Own?.GetRest(now).Ticks ?? long.MaxValue, m_Among?.GetRest(now).Ticks ?? long.MaxValue));

    /// <summary>Also what has still to come: nobody knows before how much it will be. Whoever has nothing left lets his house owe it.</summary>
    public void Take(TimeSpan now, long size)
    {
        if (m_Among is not null && (m_Among.Left(now) > 0 || Left(now) <= 0))
            m_Among.Take(now, size);
        else
            m_Own?.Owe(now, size);
    }
}
