namespace Quillmark.Engine;

/// <summary>A range from which random values are taken.</summary>
public readonly record struct Limits(float Low, float High)
{
    /// <summary>A new random value at each call.</summary>
    public float RandomValue => Low == High ? Low : EngineRandom.Between(Low, High);

    public static implicit operator Limits(float value) => new(value, value);
    public static implicit operator Limits((float Low, float High) ends) => new(ends.Low, ends.High);
}
