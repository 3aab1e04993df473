using System.Numerics;

namespace ZORIZ;

/// <summary>The position of a cell on the field: column and row, from 0.</summary>
public readonly record struct sVec2Int(int m_X, int m_Y)
{
    public Vector2 ToFloatVec() => new(m_X, m_Y);
    public override string ToString() => FormattableString.Invariant($"({m_X}, {m_Y})");
}
