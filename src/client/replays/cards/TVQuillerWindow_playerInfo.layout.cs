partial class TVQuillerWindow_playerInfo
{
    const float WIDTH = 736;
    const float HEIGHT = 378;

    /// <summary>Distance between the bubble and the part at which it points.</summary>
    const float TAIL_LENGTH = 34;

    /// <summary>Distance between the bubble's edge and the middle of its tail.</summary>
    const float TAIL_OFFSET = 16;

    SceneObject m_Body = null!;

    public static TVQuillerWindow_playerInfo New(SceneObject parent)
    {
        var root = UiRect.New("PlayerInfo", WIDTH, HEIGHT, parent);
        root.Add<OpacityGroup>();
        var body = UiParts.Drawing("Body", "tooltip", root, WIDTH, HEIGHT);
        (body.CornerScale, body.CatchesPointer) = (1.7f, true);
        var tail = UiParts.Drawing("Tail", "tooltip_tail", root, 82);
        var name = UiParts.Text("Name", root, 54, WIDTH - 60).At(0, -56, 0.5f, 1);
        UiParts.Text("Caption", root, 36, WIDTH - 60, "PLAYER_PROF_WIN_COPY_TO").At(0, -120, 0.5f, 1).Colour = Colour.Hex("#E4CCFF");
        var self = root.Add<TVQuillerWindow_playerInfo>(i => (i.m_PlayerName, i.m_Tail, i.m_Body) = (name, tail.Object, body.Object));
        Action[] clicks = [self.OnClick_1, self.OnClick_2, self.OnClick_3];
        for (var slot = 0; slot < clicks.Length; slot++)
        {
            var button = GameButton.New("Deck", GameButton.eLook.BLUE, 208, 172, body.Object).At((slot - 1) * 222, 116, 0.5f, 0);
            UiParts.Drawing("Icon", "icon_cards", button.Object, 106).At(-36, 8);
            var number = button.Text();
            number.Rect!.At(52, 8).Size = new(60, 90);
            (number.Size, number.Text) = (66, (slot + 1).Text());
            button.m_OnClick = clicks[slot];
        }
        return self;
    }
}
