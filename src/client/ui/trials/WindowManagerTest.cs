/// <summary>Opens test windows, for developers of the window manager.</summary>
public sealed class WindowManagerTest : DebugPanel
{
    protected override void OnPanel()
    {
        if (Button("Open Window", 40))
            WindowManagerTestWindow.Create();
    }
}
