namespace Quillmark.Tests.Backend;

/// <summary>Time that moves only when told.</summary>
sealed class HandClock : TimeProvider
{
    TimeSpan m_Passed;

    public DateTimeOffset Start { get; init; } = new(2026, 12, 10, 12, 0, 0, TimeSpan.Zero);

    /// <summary>By which the machine's date is wrong.</summary>
    public TimeSpan Error { get; set; }

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override long GetTimestamp() => m_Passed.Ticks;
    public override DateTimeOffset GetUtcNow() => Start + m_Passed + Error;

    public void Pass(double seconds) => m_Passed += TimeSpan.FromSeconds(seconds);
}
