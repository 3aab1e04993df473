using Clans;

partial class ClanSearch_advancedDlg
{
    const float HEIGHT = 900;

    /// <param name="top">Distance of the area for the panel from the tab's upper edge.</param>
    public static ClanSearch_advancedDlg New(SceneObject tab, float top)
    {
        var root = UiRect.Fill("Filters", tab, 0, top);
        root.Active = false;
        var dark = UiParts.Plain("Dark", "#1B123699", root, 0, 0);
        // The dark layer covers the whole page. Otherwise its upper edge would be visible across the background in a wide window.
        dark.Rect!.Stretch(0, -top);
        dark.CatchesPointer = true;
        var panel = UiParts.Drawing("Panel", "panel", root, 1100, HEIGHT).At(0, -74 - HEIGHT / 2, 0.5f, 1);
        panel.CatchesPointer = true;
        panel.Object.Add<PopIn>(static p => p.m_FirstScale = 0.8f);
        var ribbon = UiParts.Drawing("Ribbon", "ribbon", panel.Object, 960, 134).At(0, 0, 0.5f, 1);
        UiParts.Text("Caption", ribbon.Object, 58, 700, "CLAN_SEARCH_WHICH").At(0, 10);
        return root.Add<ClanSearch_advancedDlg>(d =>
        {
            dark.Object.Add<JXButton>(b => (b.m_OnClick, b.m_IsScaleAnimActive, b.m_SoundName) = (d.CloseDlg, false, ""));
            GameButton.New("Close", GameButton.eLook.CLOSE, 110, 110, panel.Object).At(-32, -12, 1, 1).m_OnClick = d.CloseDlg;
            d.m_LocationText = NewRow(0, "pin", "CLAN_SEARCH_WHERE").NewPick(d.OnLocationSelectClick);
            d.m_MinPlayersList = new(NewRow(1, "CardParameterIconUnitCount", "CLAN_INFO_WIN_MEMBERS"), [.. Enumerable.Range(0, ClanSearchMembers.MAX_INDEX + 1).Select(GetMembersText)]);
            d.m_TrophiesList = new(NewRow(2, "icon_crown", "CLAN_SEARCH_TROPHIES"), [.. Enumerable.Range(0, MAX_TROPHIES / TROPHIES_STEP + 1).Select(static i => (i * TROPHIES_STEP).Text())]);
            d.m_ICanJoinText = NewRow(3, "icon_clan", "CLAN_SEARCH_SHOW").NewPick(d.OnICanJoinChange);
        });

        ClanSettingRow NewRow(int index, string icon, string captionId) => ClanSettingRow.New(panel.Object, -182 - index * ClanSettingRow.ROW_DISTANCE, icon, captionId);
    }
}
