using System.Numerics;

namespace ZORIZ;

/// <summary>Calculates angles and rotations of vectors.</summary>
public static class JXMath
{
    const float DEGREES_PER_RADIAN = 57.29578f;

    /// <summary>Returns the vector's angle from the x axis, counter-clockwise, from 0 to 2π; π/2 for a zero vector.</summary>
    public static float GetRotationAngle(Vector2 vec)
    {
        if (vec == Vector2.Zero)
            return MathF.PI / 2;
        var angle = MathF.Atan2(vec.Y, vec.X);
        return angle < 0 ? angle + MathF.Tau : angle;
    }

    public static float GetRotationAngle_deg(Vector2 vec) => GetRotationAngle(vec) * DEGREES_PER_RADIAN;

    public static Vector2 GetVectorRotateOnAngle(Vector2 vector, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        return new(vector.X * cos - vector.Y * sin, vector.Y * cos + vector.X * sin);
    }
}
