namespace ZORIZ;

/// <summary>A tween from one number to another.</summary>
public sealed class InterpolatorFloat(float from, float to, Action<float>? onInterpolationProc) : IInterpolatorBase
{
    readonly float m_From = from;
    readonly float m_To = to;

    public void OnProc(UniversalFloatInterpolator interpolator) =>
        onInterpolationProc?.Invoke(interpolator(m_From, m_To));
}
