using System.Diagnostics;
using Quillmark.Backend;

namespace Quillmark.Benchmarks;

/// <summary>Tells when something large arrived last, however late its receiver looks.</summary>
sealed class TimedLink(ILink link) : ILink
{
    /// <summary>Pongs and the like are smaller, what happens in a battle is larger.</summary>
    const int Large = 300;

    long m_Arrival;

    /// <summary>The first since it was set to 0.</summary>
    public long Arrival
    {
        get => Volatile.Read(ref m_Arrival);
        set => Volatile.Write(ref m_Arrival, value);
    }

    public string Address => link.Address;
    public bool IsClosed => link.IsClosed;
    public bool IsCongested => link.IsCongested;
    public long Traffic => link.Traffic;
    public bool IsHalfway => link.IsHalfway;
    event Action? ILink.Relieved { add => link.Relieved += value; remove => link.Relieved -= value; }
    public void Release(int size) => link.Release(size);
    public void Close() => link.Close();
    public void Send(params ReadOnlySpan<Frame> frames) => link.Send(frames);

    public void Open(Action<Frame> onFrame, Action onClosed) => link.Open(frame =>
    {
        if (frame.Length >= Large)
            Interlocked.CompareExchange(ref m_Arrival, Stopwatch.GetTimestamp(), 0);
        onFrame(frame);
    }, onClosed);
}
