using Quillmark.Backend;

namespace Quillmark.Tests.Client.ClanChat;

/// <summary>A connection to the host that can hold back what the game sends, as a slow network does.</summary>
sealed class SlowLink(ILink link) : ILink
{
    readonly List<Frame> m_Held = [];
    bool m_IsHeld;

    public string Address => link.Address;
    public bool IsClosed => link.IsClosed;
    public bool IsCongested => link.IsCongested;
    public event Action? Relieved { add => link.Relieved += value; remove => link.Relieved -= value; }

    public void Open(Action<Frame> onFrame, Action onClosed) => link.Open(onFrame, onClosed);
    public void Close() => link.Close();

    public void Hold(bool isHeld)
    {
        m_IsHeld = isHeld;
        if (isHeld)
            return;
        link.Send([.. m_Held]);
        m_Held.Clear();
    }

    public void Send(params ReadOnlySpan<Frame> frames)
    {
        if (m_IsHeld)
            m_Held.AddRange(frames);
        else
            link.Send(frames);
    }
}
