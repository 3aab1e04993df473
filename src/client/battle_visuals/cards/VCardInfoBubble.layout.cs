partial class VCardInfoBubble
{
    const float WIDTH = 580;
    const float CONTENT_WIDTH = WIDTH - 56;

    [Template("VCardInfoBubble")]
    static SceneObject Layout()
    {
        var root = UiRect.New("VCardInfoBubble", 0, 0);
        var body = UiParts.Drawing("Body", "tooltip", root, WIDTH, 200).Object;
        LayoutGroup.Column(body, 8, static c => c.Padding = new(28, 22, 28, 26));
        body.Add<FitContent>(static f => f.FitsWidth = false);

        var head = UiRect.New("Head", CONTENT_WIDTH, 56, body);
        var name = UiParts.Text("Name", head, 42, CONTENT_WIDTH - 205, align: TextAlign.Left).At((CONTENT_WIDTH - 205) / 2, 0, 0);
        UiParts.Drawing("Sword", "CardParameterIconDamage", head, 60).At(-168, 0, 1);
        var attack = UiParts.Text("Text", head, 46, 134).At(-67, 0, 1);
        var description = Paragraph("Description", body, CONTENT_WIDTH);
        description.Colour = Colour.Hex("#D9CFFF");
        var tail = UiParts.Drawing("Tail", "tooltip_tail", root, 70);
        root.Add<VCardInfoBubble>(self =>
        {
            self.m_Tail = tail.Object;
            (self.m_Name, self.m_Text, self.m_Description) = (name, attack, description);
            self.m_Body = body.Rect!;
            self.m_CanvasGroup = root.Add<OpacityGroup>();
        });
        return root;
    }

    static SceneObject NewEffect(SceneObject parent, string icon, string meaning)
    {
        var row = UiRect.New("Effect", CONTENT_WIDTH, 50, parent);
        LayoutGroup.Row(row, 12);
        row.Add<FitContent>(static f => f.FitsWidth = false);
        UiParts.Drawing("Icon", icon, row, 50);
        Paragraph("Meaning", row, CONTENT_WIDTH - 62).Text = meaning;
        return row;
    }

    static Label Paragraph(string name, SceneObject parent, float width)
    {
        var text = UiParts.Text(name, parent, 31, width, align: TextAlign.Left);
        (text.SmallestSize, text.Wraps, text.LineSpacing, text.Outline) = (0, true, 1.08f, 0.14f);
        text.Object.Add<FitContent>(static f => f.FitsWidth = false);
        return text;
    }
}
