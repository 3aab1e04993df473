partial class ClanInfoWindow
{
    const float WIDTH = 1114;
    const float HEIGHT = 1890;
    const float EMBLEM_OVERLAP = 120;

    [Template("ClanInfoWindow")]
    static SceneObject Layout()
    {
        var self = WindowFrame.New<ClanInfoWindow>(WIDTH, HEIGHT, "", static w => w.OnCloseClick);
        var root = self.Object;
        root.Rect!.AnchoredPosition = new(0, -24);
        // The emblem covers the ribbon's left end.
        var caption = self.Caption();
        caption.Rect!.Width -= EMBLEM_OVERLAP;
        caption.At(EMBLEM_OVERLAP / 2, 12);
        self.m_Loading = UiParts.Drawing("Loading", "loading", root, 154).Object;
        self.m_Loading.Add<Spinner>();
        self.m_Missing = UiRect.Fill("Missing", root);
        UiParts.Drawing("Board", "board_empty", self.m_Missing, 627).At(0, 220);
        var missing = UiParts.Text("Text", self.m_Missing, 48, 860, "CLAN_INFO_WIN_MISSING").At(0, -260);
        (missing.Wraps, missing.Rect!.Height) = (true, 200);

        var data = self.m_DataContainer = UiRect.Fill("Data", root);
        var tabs = UiRect.New("Tabs", 0, 122, data);
        tabs.Rect!.At(0, -390, 0, 1).Across(30, 30);
        self.m_InfoBtnSwitcher = NewTab("Info", 0, "CLAN_INFO_WIN_TAB_CLAN", "icon_clan", self.OnInfoClick);
        self.m_ChestBtnSwitcher = NewTab("Chest", 0.5f, "CLAN_INFO_WIN_TAB_CHEST", "KillerChestCloseIcon", self.OnChestClick);
        self.m_Info = ClanInfoWindow_info.New(data);
        self.m_Chest = ClanInfoWindow_chest.New(data);
        return root;

        JXButtonSwitcher NewTab(string name, float from, string textId, string icon, Action onClick)
        {
            var place = UiRect.New(name, 0, 0, tabs);
            place.Rect!.Stretch();
            place.Rect.Across(8, 8, from, from + 0.5f);
            return SegmentTab.New(name, place, textId, icon, 50, onClick);
        }
    }
}
