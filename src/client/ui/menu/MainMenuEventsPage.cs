using Quillmark.Engine;

static class MainMenuEventsPage
{
    [Template("MainMenuEventsPage")]
    static SceneObject Layout()
    {
        var page = MainMenuPage.New("EventsPage", "MenuEvents");
        var title = MainMenuPage.NewTitle(page, "MM_TAB_EVENTS");
        title.Rect!.At(0, -95, 0.5f, 1);
        NewSeason(page);
        MainMenuPage.NewMentor(page, "mentor_happy", "EVENTS_NONE");
        return page;
    }

    static void NewSeason(SceneObject page)
    {
        var panel = UiParts.Drawing("Season", "panel", page, 0, 420).At(0, -400, 0, 1).Across(20, 20).Object;
        UiParts.Drawing("Glow", "fx_glow", panel, 560).At(210, 10, 0).Colour = Colour.Hex("#FFE27AB0");
        UiParts.Drawing("Trophy", "trophy", panel, 330).At(210, 10, 0).Object.Add<Lively>(static l => (l.m_Life, l.m_Strength, l.m_Period) = (Lively.eLife.FLOAT, 8, 3.4f));
        var countdown = UiRect.Fill("Countdown", panel, 400, 0, 40);
        UiParts.Text("Caption", countdown, 52, 0, "SEASON_END").At(0, 56).Across();
        var time = UiParts.Text("Time", countdown, 92, 0).At(0, -48).Across();
        time.Colour = Colour.Hex("#FFF08A");
        time.LowerColour = Colour.Hex("#FFB92E");
        panel.Add<CurrentSeasonEndIn>(c => (c.m_Value, c.m_Internal) = (time, countdown));
    }
}
