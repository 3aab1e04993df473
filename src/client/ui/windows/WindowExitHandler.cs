/// <summary>Something that the back key closes.</summary>
public interface IWindowExitHandler
{
    void SendClose();
}

/// <summary>Lets the back key close its window or panel, or else click its object.</summary>
public sealed class WindowExitHandler : Component, IWindowExitHandler
{
    public Action? m_OnClose;

    public void SendClose()
    {
        if (m_OnClose is not null)
            m_OnClose();
        else if (Get<Window>() is { } window)
            window.CloseWindow();
        else
            Pointer.Click(Object);
    }

    protected override void OnCreated()
    {
        Assert.Check(WindowExitHandlerPool.Inst is not null, "WindowExitHandler.Awake pool != null");
        WindowExitHandlerPool.Inst?.Push(this);
    }

    // When the whole scene ends, the pool may have gone before.
    protected override void OnDestroyed() => WindowExitHandlerPool.Inst?.Pop(this);
}
