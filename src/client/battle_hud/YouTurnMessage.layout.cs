partial class YouTurnMessage
{
    const float HEIGHT = 210;
    const float OVERLAP = 2;

    [Template("YouTurnMessage")]
    static SceneObject YourTurn() => New("YouTurnMessage", "GAME_SCENE_YOUR_TURN", "#37A9F7", "sword");

    [Template("60SecLeftMessage")]
    static SceneObject LastMinute() => New("60SecLeftMessage", "GAME_SCENE_60_SEC_LEFT", "#EE4A45", "timer");

    [Template("X2ManaMessage")]
    static SceneObject DoubleMana() => New("X2ManaMessage", "GAME_SCENE_X2_MANA", "#C44CF5", "icon_mana");

    [Template("OvertimeMessage")]
    static SceneObject Overtime() => New("OvertimeMessage", "GAME_SCENE_OVERTIME", "#FFBE30", "timer");

    [Template("OvertimeMessageWatch")]
    static SceneObject WatchedOvertime() => New("OvertimeMessageWatch", "GAME_SCENE_OVERTIME_WATCH", "#FFBE30", "timer");

    /// <summary>Creates a banner: two halves of a band across the whole view, with an icon before the text.</summary>
    static SceneObject New(string name, string textId, string colour, string icon)
    {
        var root = UiRect.New(name, 1536, HEIGHT);
        var group = root.Add<OpacityGroup>();
        var left = Half("Left", -1);
        var right = Half("Right", 1);
        var body = UiRect.New("Text", 1100, HEIGHT, root);
        var textGroup = body.Add<OpacityGroup>();
        UiParts.Drawing("Icon", icon, body, 170).At(-410, 0);
        UiParts.Text("Caption", body, 104, 780, textId).At(74, 2);
        root.Add<YouTurnMessage>(self =>
        {
            self.m_CanvasGroupe = group;
            (self.m_LeftPart, self.m_RightPart) = (left, right);
            (self.m_Text, self.m_TextGroupe) = (body.Rect!, textGroup);
        });
        return root;

        UiRect Half(string part, int side)
        {
            // Wider than the view, even when the camera has zoomed out, so that the ends of the band are never visible.
            const float width = 2000;
            var half = UiRect.New(part, width, HEIGHT, root);
            half.Rect!.AnchoredPosition = new(side * (width / 2 - OVERLAP / 2), 0);
            UiParts.Drawing("Band", "band", half, width, HEIGHT).Colour = Colour.Hex(colour);
            return half.Rect!;
        }
    }
}
