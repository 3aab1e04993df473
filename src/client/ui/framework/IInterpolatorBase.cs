namespace ZORIZ;

/// <summary>The blend of two numbers at the current progress of a tween.</summary>
public delegate float UniversalFloatInterpolator(float from, float to);

/// <summary>Holds what a tween runs between and hands on each value in between.</summary>
public interface IInterpolatorBase
{
    void OnProc(UniversalFloatInterpolator interpolator);
}
