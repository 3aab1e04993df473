using System.Globalization;

namespace Quillmark.Engine.Sound;

/// <summary>Notes by name: "C4", "F#5", "Bb2".</summary>
public static class Pitch
{
    const string Steps = "C D EF G A B";

    /// <summary>Number of the note, 69 for A4; null when the text is none.</summary>
    public static int? Parse(ReadOnlySpan<char> text)
    {
        if (Class(text, out var rest) is not { } step || !int.TryParse(rest, NumberStyles.None, CultureInfo.InvariantCulture, out var octave))
            return null;
        return step + 12 * (octave + 1);
    }

    /// <summary>The step above C at the start of the text, without an octave.</summary>
    public static int? Class(ReadOnlySpan<char> text, out ReadOnlySpan<char> rest)
    {
        rest = text;
        if (text.IsEmpty || text[0] == ' ' || Steps.IndexOf(text[0]) is var step && step < 0)
            return null;
        rest = text[1..];
        if (rest.StartsWith("#"))
            step++;
        else if (rest.StartsWith("b"))
            step--;
        else
            return step;
        rest = rest[1..];
        return step;
    }

    public static float Frequency(double note) => (float)(440 * Math.Pow(2, (note - 69) / 12));
}
