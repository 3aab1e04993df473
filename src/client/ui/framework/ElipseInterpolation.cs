using System.Numerics;

namespace ZORIZ;

/// <summary>Calculates positions on two arcs between two points: one for the way from the first to the second, and one on the other side for the way back.</summary>
public interface IElipseInterpolation
{
    void Init(Vector3 pos1, Vector3 pos2);

    /// <summary>Sets the height of the arcs, in units.</summary>
    void SetAbsoluteMinRadius(float minRadius);

    /// <summary>Sets the height of the arcs as a fraction, 0 to 1, of half the distance between the positions. To be called after <see cref="Init"/>.</summary>
    void SetRelativeMinRadius(float minRadiusCoef);

    Vector3 InterpolateFromPos1(float coef);
    Vector3 InterpolateFromPos2(float coef);
}

/// <summary>Calculates positions on an arc from one point to another, and on a second arc, on the other side, for the way back.</summary>
public sealed class ElipseInterpolation : IElipseInterpolation
{
    Vector3 m_Pos1;
    Vector3 m_Pos2 = new(1, 1, 0);
    Vector3 m_Normal1;
    Vector3 m_Normal2;
    float m_MinRadius;

    public void Init(Vector3 pos1, Vector3 pos2)
    {
        m_Pos1 = pos1;
        m_Pos2 = pos2;
        var side = new Vector3(pos1.Y - pos2.Y, pos2.X - pos1.X, 0);
        m_Normal1 = side == Vector3.Zero ? side : Vector3.Normalize(side);
        m_Normal2 = -m_Normal1;
    }

    public void SetAbsoluteMinRadius(float minRadius) => m_MinRadius = minRadius;

    public void SetRelativeMinRadius(float minRadiusCoef) =>
        m_MinRadius = Math.Clamp(minRadiusCoef, 0, 1) * (Vector3.Distance(m_Pos1, m_Pos2) * 0.5f);

    public Vector3 InterpolateFromPos1(float coef) => Interpolate(m_Pos1, m_Pos2, coef, m_MinRadius, m_Normal1);
    public Vector3 InterpolateFromPos2(float coef) => Interpolate(m_Pos2, m_Pos1, coef, m_MinRadius, m_Normal2);

    public static Vector3 Interpolate(Vector3 startPos, Vector3 endPos, float coef, float minRadius, Vector3 normal) =>
        startPos * (1 - coef) + endPos * coef + normal * (MathF.Sin(coef * MathF.PI) * minRadius);
}
