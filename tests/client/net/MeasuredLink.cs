using Quillmark.Backend;

namespace Quillmark.Tests.Client.Net;

/// <summary>A connection that reports the size of each frame, in both directions.</summary>
sealed class MeasuredLink(ILink link, Action<int> report) : ILink
{
    public string Address => link.Address;
    public bool IsClosed => link.IsClosed;
    public bool IsCongested => link.IsCongested;
    event Action? ILink.Relieved { add => link.Relieved += value; remove => link.Relieved -= value; }
    public void Close() => link.Close();

    public void Send(params ReadOnlySpan<Frame> frames)
    {
        foreach (var frame in frames)
            report(frame.Length);
        link.Send(frames);
    }

    public void Open(Action<Frame> onFrame, Action onClosed) => link.Open(frame =>
    {
        report(frame.Length);
        onFrame(frame);
    }, onClosed);
}
