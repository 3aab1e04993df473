namespace Quillmark.Backend;

/// <summary>Firecrackers hide a part of the field: each who watches throws a few, and all together no more than the players can see past.</summary>
sealed class Cheers(Loop loop)
{
    /// <summary>Whoever leaves and comes back is still known.</summary>
    const int MaxKnown = 100;

    /// <summary>A game has one for each side, and gets new ones after ten seconds.</summary>
    static Allowance OfOne() => new(2, TimeSpan.FromSeconds(4));

    readonly Allowance m_All = new(5, TimeSpan.FromSeconds(1));
    readonly Dictionary<string, Allowance> m_Watchers = [];

    public bool TryThrow(string userId)
    {
        if (!m_Watchers.TryGetValue(userId, out var own))
        {
            if (m_Watchers.Count >= MaxKnown)
                m_Watchers.Clear();
            m_Watchers[userId] = own = OfOne();
        }
        return own.Take(loop.Now, 1) == 1 && m_All.Take(loop.Now, 1) == 1;
    }
}
