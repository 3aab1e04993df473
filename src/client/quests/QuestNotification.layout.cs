partial class QuestNotification
{
    const float WIDTH = 800;
    const float HEIGHT = 176;

    [Template("QuestNotification")]
    static SceneObject Layout()
    {
        var root = UiRect.New("QuestNotification", WIDTH, HEIGHT);
        UiParts.Drawing("Row", "row_own", root, WIDTH, HEIGHT);
        var tile = UiParts.Drawing("Type", "tile_player", root, 136).At(92, 0, 0);
        var type = UiParts.Drawing("Icon", "ButtleQuestIcon", tile.Object, 106).At(0, 3);
        var name = UiParts.Text("Name", root, 48, 580, "Q_BIG_HUNT", TextAlign.Left).At(474, 32, 0);
        var bar = UiParts.Drawing("Progress", "progress_back", root, 580, 60).At(474, -36, 0).Object;
        var fill = UiParts.Drawing("Fill", "progress_fill_green", bar, 564, 44);
        var count = UiParts.Text("Count", bar, 38, 400);
        root.Add<QuestNotification>(n =>
            (n.m_QuestTypeImg, n.m_QuestName, n.m_Fill, n.m_FillText) = (type, name.Get<LanguageStr>()!, fill, count));
        return root;
    }
}
