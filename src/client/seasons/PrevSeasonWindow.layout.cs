using Quillmark.Engine;

partial class PrevSeasonWindow
{
    [Template("PrevSeasonWindow")]
    static SceneObject Layout()
    {
        var root = WindowFrame.New<PrevSeasonWindow>(980, 900, "PREV_SEASON_CAPTION", hasCloseButton: false).Object;
        UiParts.Drawing("Trophy", "trophy", root, 200).At(0, 230);
        var text = UiParts.Text("Text", root, 50, 800, "PREV_SEASON_DESC").At(0, -50);
        text.Rect!.Height = 340;
        text.Wraps = true;
        GameButton.New("Close", GameButton.eLook.GREEN, 420, 150, root, "PREV_SEASON_CLOSE").At(0, -330)
            .m_OnClick = () => root.Get<Window>()!.CloseWindow();
        return root;
    }
}
