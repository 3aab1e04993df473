partial class ClanFriendlyBattleResultWindow
{
    const float WIDTH = 1120;
    const float HEIGHT = 630;

    /// <summary>Height of the ribbon above the players.</summary>
    const float RIBBON_HEIGHT = 106;

    /// <summary>Vertical position of the background behind the decks: its centre, measured from the upper edge of the players' area.</summary>
    const float BACKGROUND_Y = -282;

    [Template("ClanFriendlyBattleResultWindow")]
    static SceneObject Layout()
    {
        var self = WindowFrame.New<ClanFriendlyBattleResultWindow>(WIDTH, HEIGHT, "CCS_BATTLE_RESULT", static w => w.OnCloseClick);
        self.m_CaptionLangStr = self.Caption().Get<LanguageStr>()!;
        var battle = UiRect.Fill("Battle", self.Object, 0, RIBBON_HEIGHT);
        // These parts come from the list of replays, which is as wide as the screen, so they are scaled down to fit into the window.
        battle.LocalScale = new(0.96f);
        var screen = UiParts.Drawing("Screen", "replay_screen", battle, 1088, 254).At(0, BACKGROUND_Y, 0.5f, 1);
        (screen.Colour, screen.CornerScale) = (Colour.Hex("#3C57B4"), 1.07f);
        ReplayCard.NewCorner(battle, isLeft: true).m_OnClick = self.OnPlayer1Click;
        ReplayCard.NewCorner(battle, isLeft: false).m_OnClick = self.OnPlayer2Click;
        (self.m_Side1, self.m_Side2) = (ReplaySide.New(battle, BACKGROUND_Y, isLeft: true), ReplaySide.New(battle, BACKGROUND_Y, isLeft: false));
        self.m_Crown1 = ClanChat_battleSide.NewCrown(battle, 84).At(82, 8, 0, 1).Object;
        self.m_Crown2 = ClanChat_battleSide.NewCrown(battle, 84).At(-82, 8, 1, 1).Object;
        (self.m_Player1Skulls, self.m_Player2Skulls) = ReplayCard.NewSkulls(battle, 230, 80, -78);
        self.m_PlayTimeText = UiParts.Text("Time", battle, 40, 500, align: TextAlign.Left).At(290, 62, 0, 0);
        self.m_ViewsCountText = UiParts.Text("Views", battle, 40, 500, align: TextAlign.Right).At(-290, 62, 1, 0);
        self.m_PlayTimeText.Colour = self.m_ViewsCountText.Colour = Colour.Hex("#C9D6FF");
        self.m_PlayerInfo = TVQuillerWindow_playerInfo.New(self.Object);
        return self.Object;
    }
}
