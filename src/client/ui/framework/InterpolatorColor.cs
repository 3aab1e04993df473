namespace ZORIZ;

/// <summary>A tween from one colour to another.</summary>
public sealed class InterpolatorColor(Colour from, Colour to, Action<Colour>? onInterpolationProc) : IInterpolatorBase
{
    readonly Colour m_From = from;
    readonly Colour m_To = to;

    public void OnProc(UniversalFloatInterpolator interpolator) =>
        onInterpolationProc?.Invoke(new(
            interpolator(m_From.R, m_To.R), interpolator(m_From.G, m_To.G),
            interpolator(m_From.B, m_To.B), interpolator(m_From.A, m_To.A)));
}
