namespace Quillmark.Engine.Sound;

/// <summary>The same random numbers on every machine, so that a recipe always sounds alike.</summary>
public struct Noise(uint seed)
{
    uint m_State = seed * 2654435761u | 1;

    /// <summary>From -1 to 1.</summary>
    public float Next()
    {
        m_State ^= m_State << 13;
        m_State ^= m_State >> 17;
        m_State ^= m_State << 5;
        return (int)m_State * (1f / int.MaxValue);
    }
}
