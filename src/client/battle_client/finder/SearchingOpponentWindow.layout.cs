using Quillmark.Engine;

partial class SearchingOpponentWindow
{
    const float ORBIT = 250;

    [Template("SearchingOpponentWindow")]
    static SceneObject Layout()
    {
        var root = Window.New("SearchingOpponentWindow", 1000, 1500);
        var rays = UiParts.Drawing("Rays", "TitleRays", root, 1500).At(0, 90);
        rays.Alpha = 0.4f;
        rays.Object.Add<Lively>(static l => (l.m_Life, l.m_Strength) = (Lively.eLife.TURN, 9));
        var arena = UiRect.New("Arena", 800, 800, root);
        arena.Rect!.AnchoredPosition = new(0, 90);

        // The glass goes round over the island, where it looks into every corner.
        var orbit = UiRect.New("Orbit", 0, 0, root);
        orbit.Rect!.AnchoredPosition = new(0, 110);
        orbit.Add<Lively>(static l => (l.m_Life, l.m_Strength) = (Lively.eLife.TURN, -110));
        UiParts.Drawing("Glass", "search", orbit, 230).At(ORBIT, 0).Object.Add<SearchingOpponentWindow_searchIcon>();

        var ribbon = UiParts.Drawing("Ribbon", "ribbon", root, 940, 190).At(0, 600);
        UiParts.Text("Title", ribbon.Object, 76, 740, "SEARCH_OPPONENT_TITLE").At(0, 14);
        var note = UiParts.Text("Note", root, 46, 880, "SEARCH_OPPONENT_NOTE").At(0, -440);
        note.Colour = Colour.Hex("#C9D6FF");

        var self = root.Add<SearchingOpponentWindow>(w => w.m_ArenaIcon = arena);
        var cancel = GameButton.New("Cancel", GameButton.eLook.BLUE, 420, 160, root, "SEARCH_OPPONENT_CANCEL").At(0, -600);
        cancel.m_OnClick = self.OnCancelClick;
        // Where there is nothing to cancel, the back key does nothing.
        cancel.Object.Add<WindowExitHandler>();
        self.m_CancelBtn = cancel.Object;
        return root;
    }
}
