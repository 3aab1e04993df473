using System.Numerics;

namespace ZORIZ;

/// <summary>A tween from one 4D vector to another.</summary>
public sealed class InterpolatorVector4(Vector4 from, Vector4 to, Action<Vector4>? onInterpolationProc) : IInterpolatorBase
{
    readonly Vector4 m_From = from;
    readonly Vector4 m_To = to;

    public void OnProc(UniversalFloatInterpolator interpolator) =>
        onInterpolationProc?.Invoke(new(
            interpolator(m_From.X, m_To.X), interpolator(m_From.Y, m_To.Y),
            interpolator(m_From.Z, m_To.Z), interpolator(m_From.W, m_To.W)));
}
