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
}
