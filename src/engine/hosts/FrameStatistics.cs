using System.Diagnostics;
using System.Globalization;
using System.Text;

namespace Quillmark.Engine;

/// <summary>Times and allocations of all frames of a run, written at its end.</summary>
sealed class FrameStatistics(string path)
{
    readonly List<float> m_Work = [];
    readonly List<float> m_Gaps = [];
    readonly List<float> m_Ends = [];
    readonly long m_Begun = Stopwatch.GetTimestamp();
    readonly double[] m_Steps = new double[Enum.GetValues<Engine.Step>().Length];
    long m_Allocated;
    long m_AllocatedBefore;
    long m_FrameStart;
    long m_StepStart;

    public void Begin()
    {
        var now = Stopwatch.GetTimestamp();
        if (m_FrameStart != 0)
            m_Gaps.Add((float)Stopwatch.GetElapsedTime(m_FrameStart, now).TotalMilliseconds);
        m_FrameStart = m_StepStart = now;
        m_AllocatedBefore = GC.GetAllocatedBytesForCurrentThread();
    }

    public void StepDone(Engine.Step step)
    {
        var now = Stopwatch.GetTimestamp();
        m_Steps[(int)step] += Stopwatch.GetElapsedTime(m_StepStart, now).TotalMilliseconds;
        m_StepStart = now;
    }

    public void End()
    {
        m_Allocated += GC.GetAllocatedBytesForCurrentThread() - m_AllocatedBefore;
        m_Work.Add((float)Stopwatch.GetElapsedTime(m_FrameStart).TotalMilliseconds);
        m_Ends.Add((float)Stopwatch.GetElapsedTime(m_Begun).TotalSeconds);
    }

    public void Write()
    {
        var text = new StringBuilder();
        var count = Math.Max(1, m_Work.Count);
        text.AppendLine(CultureInfo.InvariantCulture, $"frames {m_Work.Count}");
        text.AppendLine(CultureInfo.InvariantCulture, $"bytes allocated per frame {m_Allocated / count}");
        Describe(text, "work in a frame", m_Work);
        Describe(text, "from frame to frame", m_Gaps);
        text.AppendLine(CultureInfo.InvariantCulture, $"longest work, ms: {string.Join(", ",
            m_Work.Zip(m_Ends).OrderByDescending(static f => f.First).Take(8).Select(static f => FormattableString.Invariant($"{f.First:0.0} at {f.Second:0.0} s")))}");
        text.AppendLine("mean of each step, ms");
        foreach (var step in Enum.GetValues<Engine.Step>())
            text.AppendLine(CultureInfo.InvariantCulture, $"  {step} {m_Steps[(int)step] / count:0.000}");
        File.WriteAllText(path, text.ToString());
    }

    static void Describe(StringBuilder text, string what, List<float> times)
    {
        if (times.Count == 0)
            return;
        var sorted = times.Order().ToArray();
        float At(double part) => sorted[(int)Math.Min(sorted.Length - 1, sorted.Length * part)];
        text.AppendLine(CultureInfo.InvariantCulture, $"{what}, ms: mean {sorted.Average():0.00}, median {At(0.5):0.00}, 95 % {At(0.95):0.00}, "
            + $"99 % {At(0.99):0.00}, maximum {sorted[^1]:0.00}; over 16.7: {sorted.Count(static t => t > 16.7f)}, over 33.3: {sorted.Count(static t => t > 33.3f)}");
    }
}
