/// <summary>Empty window with which developers try out the window manager.</summary>
public sealed partial class WindowManagerTestWindow : Component
{
    public static void Create() => Window.Create<WindowManagerTestWindow>(static w => w.Init());

    public void Init() { }
}
