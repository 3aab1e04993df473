using System.Numerics;

namespace Quillmark.Engine;

/// <summary>Chance for everything that is seen and not reckoned.</summary>
public static class EngineRandom
{
    const int Steps = 1 << 24;

    static Random s_Random = new();

    /// <summary>From here on the same numbers for the same seed.</summary>
    public static void Seed(int seed) => s_Random = new(seed);

    /// <summary>From 0 to one less than the limit.</summary>
    public static int Below(int limit) => s_Random.Next(limit);

    /// <summary>Both ends can come.</summary>
    public static float Between(float from, float to) => from + (to - from) * (s_Random.Next(Steps + 1) / (float)Steps);

    public static Vector3 OnUnitSphere()
    {
        var z = Between(-1, 1);
        var (sin, cos) = MathF.SinCos(Between(0, MathF.Tau));
        var radius = MathF.Sqrt(1 - z * z);
        return new(radius * cos, radius * sin, z);
    }
}
