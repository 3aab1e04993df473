using Quillmark.Engine;

static class MainMenuSocialPage
{
    static readonly (string NameId, string TextId, string Picture)[] s_Tabs =
    [
        ("SOCIAL_TAB_CLAN", "SOCIAL_CLAN_SOON", "chat"), ("SOCIAL_TAB_SEARCH", "SOCIAL_SEARCH_SOON", "search"),
        ("SOCIAL_TAB_FRIENDS", "", "friends"),
    ];

    const float TABS = 110;

    [Template("MainMenuSocialPage")]
    static SceneObject Layout()
    {
        var page = MainMenuPage.New("SocialPage", "MenuClan");
        var tabs = UiRect.New("Tabs", 0, TABS, page);
        tabs.Rect!.At(0, -75, 0, 1).Across(20, 20);
        var switchers = new JXButtonSwitcher[s_Tabs.Length];
        var panels = new SceneObject[s_Tabs.Length];
        for (var i = 0; i < s_Tabs.Length; i++)
        {
            if (i < s_Tabs.Length - 1)
                panels[i] = NewPanel(page, s_Tabs[i]);
            var place = UiRect.New("Tab", 0, TABS, tabs);
            place.Rect!.Across(4, 4, i / (float)s_Tabs.Length, (i + 1) / (float)s_Tabs.Length);
            switchers[i] = SegmentTab.New($"Tab{i + 1}", place, s_Tabs[i].NameId, s_Tabs[i].Picture, 44, null);
        }
        var self = page.Add<SocialTab>(t =>
        {
            panels[^1] = FriendsTab.New(page, t);
            t.m_ClanChat = ClanChatTab.New(page);
            (t.m_Switchers, t.m_Tabs) = (switchers, panels);
        });
        Action[] clicks = [self.OnTab1Click, self.OnTab2Click, self.OnTab3Click];
        for (var i = 0; i < s_Tabs.Length; i++)
            switchers[i].m_Buttons![1]!.m_OnClick = clicks[i];
        return page;
    }

    static SceneObject NewPanel(SceneObject page, (string NameId, string TextId, string Picture) tab)
    {
        var panel = UiRect.Fill(tab.NameId, page);
        var glow = UiParts.Drawing("Glow", "fx_glow", panel, 1000).At(0, 380);
        glow.Colour = Colour.Hex("#FFF3B0C0");
        glow.Object.Add<Lively>(static l => (l.m_Life, l.m_Strength, l.m_Period) = (Lively.eLife.PULSE, 0.05f, 3));
        UiParts.Drawing("Picture", tab.Picture, panel, 600).At(0, 380).Object.Add<Lively>(static l => (l.m_Life, l.m_Strength, l.m_Period) = (Lively.eLife.FLOAT, 12, 4));
        MainMenuPage.NewMentor(panel, "mentor", tab.TextId);
        return panel;
    }
}
