/// <summary>Debug panel with a button that opens test windows.</summary>
public sealed class WindowManagerTest : DebugPanel
{
    protected override void OnPanel()
    {
        if (Button("Open Window", 40))
            WindowManagerTestWindow.Create();
    }
}
