namespace Quillmark.Engine;

/// <summary>A range from which random values are taken.</summary>
public readonly record struct RandomRange(float Low, float High)
{
    /// <summary>A new random value at each call.</summary>
    public float RandomValue => Low == High ? Low : EngineRandom.Between(Low, High);

    public static implicit operator RandomRange(float value) => new(value, value);
    public static implicit operator RandomRange((float Low, float High) ends) => new(ends.Low, ends.High);
}
