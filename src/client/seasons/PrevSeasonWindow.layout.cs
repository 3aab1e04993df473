partial class PrevSeasonWindow
{
    [Template("PrevSeasonWindow")]
    static SceneObject Layout()
    {
        var self = WindowFrame.New<PrevSeasonWindow>(1114, 1830, "PREV_SEASON_CAPTION", hasCloseButton: false);
        var root = self.Object;
        UiParts.Drawing("Trophy", "trophy", root, 195).At(78, 16, 0, 1);
        self.m_Text = UiParts.Text("Text", root, 42, 0).At(0, -230, 0, 1).Across(70, 70);
        (self.m_Text.Wraps, self.m_Text.Rect!.Height) = (true, 260);
        var winners = UiRect.New("Winners", 0, 0, root);
        winners.Rect!.Stretch(14, 380, 14, 220);
        TopsWindow.NewList(winners, LeaderboardPanel.eTop.TOP_PREV_SEASON, 10);
        GameButton.New("Close", GameButton.eLook.GREEN, 420, 150, root, "PREV_SEASON_CLOSE").At(0, 122, 0.5f, 0)
            .m_OnClick = () => root.Get<Window>()!.CloseWindow();
        return root;
    }
}
