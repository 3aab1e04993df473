namespace Quillmark.Engine.Sound;

/// <summary>A value over time, through points. Pitches and filters move in equal ratios, the rest in equal steps.</summary>
public sealed class Curve(float[] times, float[] values, bool inRatios, bool followsNote)
{
    /// <summary>Values are multiples of the note that sounds.</summary>
    public bool FollowsNote => followsNote;

    public float At(float time)
    {
        var next = 0;
        while (next < times.Length && times[next] <= time)
            next++;
        if (next == 0)
            return values[0];
        if (next == times.Length)
            return values[^1];
        var part = (time - times[next - 1]) / (times[next] - times[next - 1]);
        var from = values[next - 1];
        var to = values[next];
        return inRatios ? from * MathF.Pow(to / from, part) : from + (to - from) * part;
    }
}
