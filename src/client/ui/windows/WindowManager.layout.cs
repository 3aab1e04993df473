partial class WindowManager
{
    /// <summary>Creates a manager that fills its canvas. The canvas must be in front of everything that the windows are to cover.</summary>
    [Template("WindowManager")]
    static SceneObject Layout()
    {
        var root = UiRect.New("WindowManager", 0, 0);
        root.Rect!.Stretch();
        var dark = UiRect.Fill("Dark", root);
        dark.Add<Image>(static i =>
        {
            i.Texture = Picture.White;
            i.Colour = Colour.Hex("#1B1236C8");
        });
        dark.Add<FadeIn>();
        dark.Active = false;
        root.Add<WindowManager>(self => self.m_Dark = dark);
        return root;
    }
}
