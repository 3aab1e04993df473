namespace Quillmark.Engine.Sound;

/// <summary>One player of the band.</summary>
public sealed record Part(string Name, Instrument Instrument)
{
    public float Gain = 1;
    public float Pan;
    public float Room = 1;

    /// <summary>Lowest note for what is given by the chord.</summary>
    public int From = 48;

    /// <summary>Share of a note's time in which it is held.</summary>
    public float Gate = 0.92f;

    /// <summary>Seconds between the notes of a chord.</summary>
    public float Strum;
    public float EchoBeats, EchoGain;
    public int Echoes;
}

public readonly record struct SongNote(Part Part, float Frequency, float Start, float Held, float Strength);

/// <summary>A piece that joins its own start.</summary>
public sealed record Song(float Length, List<SongNote> Notes);
