using Quillmark.Engine;

partial class NewLevelWindow
{
    [Template("NewLevelWindow")]
    static SceneObject Layout()
    {
        var root = Window.New("NewLevelWindow", 860, 900);
        root.Add<WindowExitHandler>();
        var rays = UiParts.Drawing("Rays", "TitleRays", root, 1300);
        rays.Alpha = 0.8f;
        rays.Object.Add<Lively>(static l => (l.m_Life, l.m_Strength) = (Lively.eLife.TURN, 12));
        UiParts.Drawing("Glow", "fx_glow", root, 900).Colour = Colour.Hex("#FFE27AE0");
        var badge = UiParts.Drawing("Badge", "badge_player", root, 460).At(0, 40);
        badge.Object.Add<Lively>(static l => (l.m_Life, l.m_Strength) = (Lively.eLife.PULSE, 0.03f));
        var level = UiParts.Text("Level", badge.Object, 230, 400).At(0, 6);
        var ribbon = UiParts.Drawing("Ribbon", "ribbon", root, 800, 150).At(0, 330);
        UiParts.Text("Text", ribbon.Object, 74, 620, "NEW_LEVEL_CAPTION").At(0, 12);
        ParticleEffect.New("Stars", ParticleLooks.Sparks(Colour.White, Colour.Hex("#FFBE30")), root, 3);
        GameButton.New("Accept", GameButton.eLook.GREEN, 420, 160, root, "NEW_LEVEL_ACCEPT").At(0, -330)
            .m_OnClick = () => root.Get<Window>()!.CloseWindow();
        root.Add<NewLevelWindow>(w => w.m_LvlLabel = level);
        return root;
    }
}
