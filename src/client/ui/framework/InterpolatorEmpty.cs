namespace ZORIZ;

/// <summary>Has no value: a timer only waits.</summary>
public sealed class InterpolatorEmpty : IInterpolatorBase
{
    public void OnProc(UniversalFloatInterpolator interpolator) { }
}
