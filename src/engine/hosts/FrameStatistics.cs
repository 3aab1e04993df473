using System.Diagnostics;
using System.Globalization;
using System.Text;

namespace Quillmark.Engine;

/// <summary>Times, allocations and draw calls of all frames of a run, scene by scene, written at its end.</summary>
sealed class FrameStatistics(string path)
{
    /// <param name="End">Seconds since the start.</param>
    /// <param name="Work">Milliseconds of the whole frame.</param>
    /// <param name="Drawing">Those of them that went into drawing.</param>
    /// <param name="Gap">Milliseconds since the frame before began.</param>
    readonly record struct Frame(string Scene, float End, float Work, float Drawing, float Gap, int Calls, long Bytes);

    readonly List<Frame> m_Frames = [];
    readonly double m_StartUp = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
    readonly long m_Begun = Stopwatch.GetTimestamp();
    readonly double[] m_Steps = new double[Enum.GetValues<Engine.Step>().Length];
    long m_AllocatedBefore;
    long m_FrameStart;
    long m_StepStart;
    float m_Gap;
    float m_Drawing;

    public void Begin()
    {
        var now = Stopwatch.GetTimestamp();
        m_Gap = m_FrameStart == 0 ? 0 : (float)Stopwatch.GetElapsedTime(m_FrameStart, now).TotalMilliseconds;
        m_FrameStart = m_StepStart = now;
        m_AllocatedBefore = GC.GetAllocatedBytesForCurrentThread();
    }

    public void StepDone(Engine.Step step)
    {
        var now = Stopwatch.GetTimestamp();
        var time = Stopwatch.GetElapsedTime(m_StepStart, now).TotalMilliseconds;
        m_Steps[(int)step] += time;
        if (step == Engine.Step.Draw)
            m_Drawing = (float)time;
        m_StepStart = now;
    }

    public void End(int drawCalls) => m_Frames.Add(new(Scenes.Active.Name, (float)Stopwatch.GetElapsedTime(m_Begun).TotalSeconds,
        (float)Stopwatch.GetElapsedTime(m_FrameStart).TotalMilliseconds, m_Drawing, m_Gap, drawCalls, GC.GetAllocatedBytesForCurrentThread() - m_AllocatedBefore));

    public void Write()
    {
        var text = new StringBuilder();
        Describe(text, "all", m_Frames);
        foreach (var scene in m_Frames.GroupBy(static f => f.Scene))
            Describe(text, FormattableString.Invariant($"scene {scene.Key}, {m_StartUp + scene.First().End:0.0} s after the program was called"), [.. scene]);
        text.AppendLine("mean of each step, ms");
        foreach (var step in Enum.GetValues<Engine.Step>())
            text.AppendLine(CultureInfo.InvariantCulture, $"  {step} {m_Steps[(int)step] / Math.Max(1, m_Frames.Count):0.000}");
        File.WriteAllText(path, text.ToString());
    }

    static void Describe(StringBuilder text, string what, List<Frame> frames)
    {
        if (frames.Count == 0)
            return;
        var busiest = frames.GroupBy(static f => (int)f.End).MaxBy(static s => s.Average(static f => f.Work - f.Drawing))!;
        text.AppendLine(CultureInfo.InvariantCulture, $"{what}: {frames.Count} frames, {frames.Average(static f => f.Bytes):0} bytes allocated in each, at most {frames.Max(static f => f.Calls)} draw calls");
        Describe(text, "work in a frame", frames.ConvertAll(static f => f.Work));
        Describe(text, "work beside drawing", frames.ConvertAll(static f => f.Work - f.Drawing));
        text.AppendLine(CultureInfo.InvariantCulture, $"  busiest second beside drawing: {busiest.Average(static f => f.Work - f.Drawing):0.00} ms a frame at {busiest.Key} s");
        Describe(text, "from frame to frame", frames.ConvertAll(static f => f.Gap));
        text.AppendLine(CultureInfo.InvariantCulture, $"  longest work, ms: {string.Join(", ",
            frames.OrderByDescending(static f => f.Work).Take(8).Select(static f => FormattableString.Invariant($"{f.Work:0.0} ({f.Drawing:0.0} drawing) at {f.End:0.0} s")))}");
    }

    static void Describe(StringBuilder text, string what, List<float> times)
    {
        times.Sort();
        float At(double part) => times[(int)Math.Min(times.Count - 1, times.Count * part)];
        text.AppendLine(CultureInfo.InvariantCulture, $"  {what}, ms: mean {times.Average():0.00}, median {At(0.5):0.00}, 95 % {At(0.95):0.00}, "
            + $"99 % {At(0.99):0.00}, maximum {times[^1]:0.00}; over 16.7: {times.Count(static t => t > 16.7f)}, over 33.3: {times.Count(static t => t > 33.3f)}");
    }
}
