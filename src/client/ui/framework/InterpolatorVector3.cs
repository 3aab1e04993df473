using System.Numerics;

namespace ZORIZ;

/// <summary>A tween from one 3D vector to another.</summary>
public sealed class InterpolatorVector3(Vector3 from, Vector3 to, Action<Vector3>? onInterpolationProc) : IInterpolatorBase
{
    readonly Vector3 m_From = from;
    readonly Vector3 m_To = to;

    public void OnProc(UniversalFloatInterpolator interpolator) =>
        onInterpolationProc?.Invoke(new(
            interpolator(m_From.X, m_To.X), interpolator(m_From.Y, m_To.Y), interpolator(m_From.Z, m_To.Z)));
}
