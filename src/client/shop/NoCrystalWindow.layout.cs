using Quillmark.Engine;

partial class NoCrystalWindow
{
    [Template("NoCrystalWindow")]
    static SceneObject Layout()
    {
        var root = Window.New("NoCrystalWindow", 860, 720);
        root.Add<Image>(static i => i.Sprite = SpriteLibrary.Find("WINDOW_BODY"));
        var self = root.Add<NoCrystalWindow>();
        var ribbon = UiParts.Drawing("Ribbon", "ribbon", root, 720, 150).At(0, 345);
        UiParts.Text("Caption", ribbon.Object, 60, 540, "NO_CRYSTAL_WINDOW_CAPTION").At(0, 12);
        UiParts.Drawing("Gems", "GemsPack2", root, 260).At(0, 120).Object.Add<Lively>();
        var text = UiParts.Text("Text", root, 46, 720, "NO_CRYSTAL_WINDOW_TEXT").At(0, -70);
        text.Rect!.Height = 120;
        text.Wraps = true;
        GameButton.New("Bank", GameButton.eLook.GOLD, 480, 150, root, "NO_CRYSTAL_WINDOW_SHOP").At(0, -230).m_OnClick = self.OnGoToBankClick;
        GameButton.New("Close", GameButton.eLook.CLOSE, 110, 110, root).At(-20, -30, 1, 1).m_OnClick = self.OnCloseClick;
        root.Add<WindowExitHandler>(h => h.m_OnClose = self.OnCloseClick);
        return root;
    }
}
