using RTimeStamp;

namespace Quillmark.Tests.Client.Inbox;

/// <summary>Server clock whose time is set by the test.</summary>
sealed class FakeServerClock : ICloudTimeStamp
{
    public DateTime Now = new(2026, 12, 20, 12, 0, 0, DateTimeKind.Utc);

    public ICounterTimeStamp pr_CounterTimeStamp => throw new NotSupportedException();
    public DateTime GetTimeStamp() => Now;
    public void LoadTimeStamp(Action? onComplate) => onComplate?.Invoke();
}
