partial class ActivityLogWindow
{
    const float HEAD = 208;

    [Template("ActivityLogWindow")]
    static SceneObject Layout()
    {
        var self = ReplayWindow.New<ActivityLogWindow>(static w => w.CloseMe);
        var root = self.Object;
        var ribbon = UiParts.Drawing("Ribbon", "ribbon", root, 704, 147).At(-20, -100, 0.5f, 1);
        UiParts.Text("Caption", ribbon.Object, 64, 410, "WND_ALW_CAPTION").At(15, 12);
        UiParts.Drawing("Book", "log", ribbon.Object, 186).At(50, 0, 0);
        var (list, loading, empty) = ReplayWindow.NewList<ActivityLogWindowscroll, sActivityLogRecord, ActivityLogWindow_replayView>(root, HEAD, "log", "WND_ALW_EMPTY");
        self.m_Arenas = list.Object.Add<ActivityLogWindow_arenas>(a => (a.m_Scroll, a.m_LoadingBar, a.m_EmptyLogText) = (list, loading, empty));
        return root;
    }
}
