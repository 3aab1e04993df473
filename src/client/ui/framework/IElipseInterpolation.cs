using System.Numerics;

namespace ZORIZ;

public interface IElipseInterpolation
{
    void Init(Vector3 pos1, Vector3 pos2);
    void SetAbsoluteMinRadius(float minRadius);

    /// <summary>In parts of half the distance, 0 to 1; call it after <see cref="Init"/>.</summary>
    void SetRelativeMinRadius(float minRadiusCoef);

    Vector3 InterpolateFromPos1(float coef);
    Vector3 InterpolateFromPos2(float coef);
}
