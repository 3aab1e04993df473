partial class InputLock
{
    [Template("InputLock")]
    static SceneObject Layout()
    {
        var root = new SceneObject("InputLock");
        var canvas = Overlay.New("LockCanvas", Overlay.eOrder.INPUT_LOCK, root);
        canvas.Active = false;
        UiRect.Fill("Blocker", canvas).Add<TouchArea>();
        var dark = UiRect.Fill("DarkBack", canvas);
        dark.Add<Image>(static i =>
        {
            i.Texture = Picture.White;
            i.Colour = Colour.Hex("#1B1236B4");
        });
        dark.Add<FadeIn>();
        var icon = UiRect.New("LoadingIcon", 170, 170, canvas);
        icon.Add<Image>(static i =>
        {
            i.Sprite = SpriteLibrary.Find("loading");
            i.CatchesPointer = false;
        });
        icon.Add<Spinner>();
        root.Add<InputLock>(self =>
        {
            self.m_LockCanvas = canvas;
            self.m_DarkBack = dark;
            self.m_LoadingIcon = icon;
        });
        return root;
    }
}
