using Quillmark.Engine;

partial class PrevSeasonWindow
{
    [Template("PrevSeasonWindow")]
    static SceneObject Layout()
    {
        var root = Window.New("PrevSeasonWindow", 980, 900);
        root.Add<Image>(static i => i.Sprite = SpriteLibrary.Find("WINDOW_BODY"));
        root.Add<WindowExitHandler>();
        root.Add<PrevSeasonWindow>();
        var ribbon = UiParts.Drawing("Ribbon", "ribbon", root, 820, 150).At(0, 430);
        UiParts.Text("Caption", ribbon.Object, 68, 600, "PREV_SEASON_CAPTION").At(0, 12);
        UiParts.Drawing("Trophy", "trophy", root, 200).At(0, 230);
        var text = UiParts.Text("Text", root, 50, 800, "PREV_SEASON_DESC").At(0, -50);
        text.Rect!.Height = 340;
        text.Wraps = true;
        GameButton.New("Close", GameButton.eLook.GREEN, 420, 150, root, "PREV_SEASON_CLOSE").At(0, -330)
            .m_OnClick = () => root.Get<Window>()!.CloseWindow();
        return root;
    }
}
