namespace ZORIZ;

/// <summary>A seedable source of random numbers whose whole state is two words.</summary>
public interface IJXSimpleRandom
{
    /// <summary>A word of 0 leaves that half as it is.</summary>
    void SetSeed(uint u, uint v);

    uint GetUint();

    /// <summary>A number below max; 0 without a step when max is 0.</summary>
    uint GetUint_max(uint max);

    uint GetU();
    uint GetV();
    IJXSimpleRandom CloneMe();
}

/// <summary>
/// Two multiply-with-carry generators. Room and client draw the same numbers from the same words, so the constants
/// and the order of the halves must stay.
/// </summary>
public sealed class JXSimpleRandom : IJXSimpleRandom
{
    uint m_U = 521288629;
    uint m_V = 362436069;

    public void SetSeed(uint u, uint v)
    {
        if (u != 0)
            m_U = u;
        if (v != 0)
            m_V = v;
    }

    public uint GetUint()
    {
        m_V = 36969 * (m_V & 0xFFFF) + (m_V >> 16);
        m_U = 18000 * (m_U & 0xFFFF) + (m_U >> 16);
        return (m_V << 16) + m_U;
    }

    public uint GetUint_max(uint max) => max == 0 ? 0 : GetUint() % max;

    public uint GetU() => m_U;
    public uint GetV() => m_V;
    public IJXSimpleRandom CloneMe() => new JXSimpleRandom { m_U = m_U, m_V = m_V };
}
