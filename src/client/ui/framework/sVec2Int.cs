using System.Numerics;

namespace ZORIZ;

/// <summary>A cell of the field.</summary>
public readonly record struct sVec2Int(int m_X, int m_Y)
{
    public Vector2 ToFloatVec() => new(m_X, m_Y);
    public override string ToString() => FormattableString.Invariant($"({m_X}, {m_Y})");
}
