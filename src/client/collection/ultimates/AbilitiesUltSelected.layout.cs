partial class AbilitiesUltSelected
{
    const float WIDTH = 356;
    const float HEIGHT = 426;

    /// <summary>Creates the popup below the tapped ultimate. The ultimate covers the popup's upper edge.</summary>
    public void Create(IAbilitiesUlt ult)
    {
        m_ScrollRect.BringIn(ult.pr_Position.Y + AbilitiesUlt.SIZE / 2);
        var root = UiRect.New("UltimatePopup", AbilitiesUlt.SIZE, AbilitiesUlt.SIZE, m_ViewPort);
        root.Position = ult.pr_Position;
        var glow = UiParts.Drawing("Shadow", "fx_glow", root, WIDTH * 1.5f, HEIGHT * 1.4f).At(0, -HEIGHT / 2);
        glow.Colour = Colour.Hex("#1A0F3AC0");
        var body = UiParts.Drawing("Body", "row_own", root, WIDTH, HEIGHT).At(0, -HEIGHT / 2).Object;
        var caption = UiParts.Text("Caption", body, 42, WIDTH - 40).At(0, -120, 0.5f, 1);
        var container = UiRect.New("Card", AbilitiesUlt.SIZE, AbilitiesUlt.SIZE, root);
        var self = root.Add<AbilitiesUltSelected>(s =>
        {
            (s.m_Container, s.m_CaptionText) = (container, caption);
            (s.m_ScrollRect, s.m_ViewPort) = (m_ScrollRect, m_ViewPort);
        });
        root.Add<WindowExitHandler>(h => h.m_OnClose = self.Close);
        GameButton.New("Use", GameButton.eLook.GREEN, WIDTH - 40, 112, body, "CARD_DESC_WIN_USE").At(0, -212, 0.5f, 1).m_OnClick = self.OnUseClick;
        GameButton.New("Info", GameButton.eLook.BLUE, WIDTH - 40, 106, body, "CARD_DESC_WIN_INFO", "info").At(0, -332, 0.5f, 1).m_OnClick = self.OnInfoClick;
        self.Init(ult);
    }
}
