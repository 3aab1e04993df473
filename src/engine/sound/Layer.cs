namespace Quillmark.Engine.Sound;

public enum Generator
{
    Sine, Triangle, Saw, Square, Noise, Pluck, Modes, Sing, Instrument,
}

public enum Pass
{
    Low, High, Band,
}

public readonly record struct Filter(Pass Pass, Curve Cutoff, float Resonance);

/// <summary>One partial of a struck thing: its ratio to the lowest, its gain and how much of the decay it lasts.</summary>
public readonly record struct Mode(float Ratio, float Gain, float Decay);

/// <summary>A step of a little tune inside an effect; several notes at once are a chord, none is a rest.</summary>
public readonly record struct TuneNote(float[] Frequencies, float Units);

/// <summary>One sounding part of an effect or instrument, as its recipe line says.</summary>
public sealed class Layer
{
    public Generator Generator;
    public Instrument? Instrument;
    public Mode[] Modes = [];
    public string[] Syllables = [];

    public float At;
    public Curve? Pitch;
    public float Ratio = 1;
    public Curve? Bend;
    public float VibratoRate, VibratoDepth, VibratoDelay;
    public float TremoloRate, TremoloDepth;
    public float FmRatio;
    public Curve? FmIndex;
    public float Width = 0.5f;
    public int Unison = 1;
    public float UnisonSpread;

    public float Attack = 0.002f;
    public float Hold;
    public float Decay = 0.2f;
    public float Sustain;
    public float Release = 0.06f;

    public float Drive;
    public readonly List<Filter> Filters = [];
    public float Gain = 1;
    public float Pan;

    public TuneNote[] Tune = [];
    public float TuneUnit = 0.1f;

    public int Repeats = 1;
    public float RepeatEvery, RepeatScatter, RepeatGain = 1, RepeatShift;

    /// <summary>How long one note is heard when it is held for so long, if it begins so many decibels above silence.</summary>
    public float Length(float held, float height = Instrument.Height) =>
        Sustain > 0 ? Math.Max(held, Attack) + Release : Attack + Hold + Decay * Math.Clamp(height / 60, 0.1f, 1);
}

/// <summary>Layers that sound together for each note.</summary>
public sealed record Instrument(string Name, List<Layer> Layers)
{
    /// <summary>Decibels from full scale down to what nobody hears behind other sounds.</summary>
    public const float Height = 48;

    public float Length(float held, float height = Height)
    {
        var longest = 0f;
        foreach (var layer in Layers)
            longest = Math.Max(longest, layer.At + layer.Length(held, height + Loudness.ToDecibels(layer.Gain)));
        return longest;
    }
}
