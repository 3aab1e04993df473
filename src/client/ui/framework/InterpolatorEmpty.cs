namespace ZORIZ;

/// <summary>An interpolator without a value, for timers.</summary>
public sealed class InterpolatorEmpty : IInterpolatorBase
{
    public void OnProc(UniversalFloatInterpolator interpolator) { }
}
