namespace Quillmark.Backend;

/// <summary>One end of a link that carries frames in order, on any threads.</summary>
public interface ILink
{
    /// <summary>The other side's address.</summary>
    string Address { get; }

    /// <summary>Begins to deliver. <paramref name="onClosed"/> comes last and once, also after an own close.</summary>
    void Open(Action<Frame> onFrame, Action onClosed);

    /// <summary>What is sent on a closed link is lost.</summary>
    void Send(params ReadOnlySpan<Frame> frames);

    void Close();

    /// <summary>What is sent now reaches nobody.</summary>
    bool IsClosed { get; }

    /// <summary>The other side does not take what it is sent.</summary>
    bool IsCongested { get; }

    /// <summary>A frame of this size has been handled. The other side waits when too much is not.</summary>
    void Release(int size) { }

    /// <summary>So many bytes have come and gone, also of a frame that is not whole yet: a sign of life on a slow link.</summary>
    long Traffic => 0;

    /// <summary>Something is arriving, or leaving, that is not whole yet.</summary>
    bool IsHalfway => false;

    /// <summary>Raised on any thread: a congested link has caught up, or has been given up.</summary>
    event Action? Relieved;
}
