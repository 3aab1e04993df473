using Quillmark.Engine;

partial class WindowManagerTestWindow
{
    [Template("WindowManagerTestWindow")]
    static SceneObject Layout()
    {
        var root = Window.New("WindowManagerTestWindow", 800, 600);
        root.Add<Image>(static i => i.Sprite = SpriteLibrary.Find("WINDOW_BODY"));
        root.Add<WindowExitHandler>();
        root.Add<WindowManagerTestWindow>();
        return root;
    }
}
