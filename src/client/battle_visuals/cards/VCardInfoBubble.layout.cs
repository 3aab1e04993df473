using Quillmark.Engine;

partial class VCardInfoBubble
{
    [Template("VCardInfoBubble")]
    static SceneObject Layout()
    {
        var root = UiRect.New("VCardInfoBubble", 0, 0);
        var body = UiParts.Drawing("Body", "tooltip", root, 250, 100).At(0, 165);
        UiParts.Drawing("Sword", "CardParameterIconDamage", body.Object, 72).At(-74, 2);
        var text = UiParts.Text("Text", body.Object, 54, 140).At(34, 0);
        root.Add<VCardInfoBubble>(self =>
        {
            self.m_Body = body.Rect!;
            self.m_Text = text;
            self.m_CanvasGroup = root.Add<OpacityGroup>();
        });
        return root;
    }
}
