namespace Prof;

/// <summary>Named random streams that live in a profile: every draw moves its stream on for good.</summary>
public interface IProfilerRandomRead
{
    /// <summary>0 to <paramref name="maxValue"/> - 1.</summary>
    uint Generate(string id, uint maxValue);
    float Generate(string id, float maxValue, int symbolsAfterDot);
    float Generate01(string id);
}

public interface IProfilerRandomWrite : IProfilerRandomRead;
