using System.Numerics;

namespace ZORIZ;

/// <summary>A tween from one 2D vector to another.</summary>
public sealed class InterpolatorVector2(Vector2 from, Vector2 to, Action<Vector2>? onInterpolationProc) : IInterpolatorBase
{
    readonly Vector2 m_From = from;
    readonly Vector2 m_To = to;

    public void OnProc(UniversalFloatInterpolator interpolator) =>
        onInterpolationProc?.Invoke(new(interpolator(m_From.X, m_To.X), interpolator(m_From.Y, m_To.Y)));
}
