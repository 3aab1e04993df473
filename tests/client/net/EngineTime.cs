namespace Quillmark.Tests.Client.Net;

/// <summary>The host's clock follows the frames.</summary>
sealed class EngineTime : TimeProvider
{
    public TimeSpan Ahead { get; init; }
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override long GetTimestamp() => Clock.Monotonic.Ticks;
    public override DateTimeOffset GetUtcNow() => Clock.UtcNow + Ahead;
}
