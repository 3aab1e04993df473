using System.Numerics;

namespace ZORIZ;

/// <summary>
/// Passes the points of a curve to a tween's callback. Several tweens may share one curve, because each sets the curve's end points
/// again before it reads a point.
/// </summary>
public sealed class InterpolatorCatmullRomSpline(Vector3 startPos, Vector3 endPos, ICatmullRom spline, Action<Vector2>? onInterpolationProc)
    : IInterpolatorBase
{
    readonly ICatmullRom m_Spline = spline;
    readonly Vector3 m_StartPos = startPos;
    readonly Vector3 m_EndPos = endPos;

    public void OnProc(UniversalFloatInterpolator interpolator)
    {
        if (onInterpolationProc is null)
            return;
        m_Spline.SetExtremePoints(new(m_StartPos.X, m_StartPos.Y), new(m_EndPos.X, m_EndPos.Y));
        onInterpolationProc(m_Spline.GetPoint(interpolator(0, 1)));
    }
}
