using RTimeStamp;

namespace Quillmark.Tests.Client.Inbox;

sealed class GameTime : ICloudTimeStamp
{
    public DateTime Now = new(2026, 12, 20, 12, 0, 0, DateTimeKind.Utc);

    public ICounterTimeStamp pr_CounterTimeStamp => throw new NotSupportedException();
    public DateTime GetTimeStamp() => Now;
    public void LoadTimeStamp(Action? onComplate) => onComplate?.Invoke();
}
