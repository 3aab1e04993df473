using Quillmark.Engine;

partial class YouTurnMessage
{
    const float HEIGHT = 210;
    const float OVERLAP = 2;

    [Template("YouTurnMessage")]
    static SceneObject YourTurn() => New("YouTurnMessage", "GAME_SCENE_YOUR_TURN", "#37A9F7", "#1B3F96", "sword");

    [Template("60SecLeftMessage")]
    static SceneObject LastMinute() => New("60SecLeftMessage", "GAME_SCENE_60_SEC_LEFT", "#EE4A45", "#7A1436", "timer");

    [Template("X2ManaMessage")]
    static SceneObject DoubleMana() => New("X2ManaMessage", "GAME_SCENE_X2_MANA", "#C44CF5", "#6A21C4", "icon_mana");

    [Template("OvertimeMessage")]
    static SceneObject Overtime() => New("OvertimeMessage", "GAME_SCENE_OVERTIME", "#FFBE30", "#E07A14", "timer");

    [Template("OvertimeMessageWatch")]
    static SceneObject WatchedOvertime() => New("OvertimeMessageWatch", "GAME_SCENE_OVERTIME_WATCH", "#FFBE30", "#E07A14", "timer");

    /// <summary>Two halves of a band across the whole view, with an icon before the text.</summary>
    static SceneObject New(string name, string textId, string colour, string edge, string icon)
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
            // Wide enough for the furthest view of the field.
            const float width = 980;
            var half = UiRect.New(part, width, HEIGHT, root);
            half.Rect!.AnchoredPosition = new(side * (width / 2 - OVERLAP / 2), 0);
            UiParts.Plain("Outline", "#2B1239", half, width, HEIGHT);
            UiParts.Plain("Edge", edge, half, width, HEIGHT - 20);
            UiParts.Plain("Face", colour, half, width, HEIGHT - 48);
            UiParts.Plain("Light", "#FFFFFF40", half, width, 12).At(0, HEIGHT / 2 - 32);
            return half.Rect!;
        }
    }
}
