partial class WindowManagerTestWindow
{
    [Template("WindowManagerTestWindow")]
    static SceneObject Layout()
    {
        var root = Window.New("WindowManagerTestWindow", 800, 600);
        root.Add<Image>(static i => i.Sprite = SpriteLibrary.Find("WINDOW_BODY"));
        UiParts.Text("Name", root, 64, 700).Text = "Test window";
        root.Add<WindowExitHandler>();
        root.Add<WindowManagerTestWindow>();
        return root;
    }
}
