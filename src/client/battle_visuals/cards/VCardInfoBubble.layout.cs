using Quillmark.Engine;

partial class VCardInfoBubble
{
    [Template("VCardInfoBubble")]
    static SceneObject Layout()
    {
        var root = UiRect.New("VCardInfoBubble", 0, 0);
        var body = UiRect.New("Body", 380, 110, root);
        body.Rect!.AnchoredPosition = new(0, 150);
        body.Add<Image>(static i =>
        {
            i.Sprite = SpriteLibrary.Find("tooltip");
            i.CatchesPointer = false;
        });
        var text = UiRect.Fill("Text", body, 24, 12, 24, 12).Add<Label>(static l =>
        {
            l.Size = 44;
            l.SmallestSize = 26;
            l.Wraps = true;
            l.CatchesPointer = false;
        });
        root.Add<VCardInfoBubble>(self =>
        {
            self.m_Body = body.Rect!;
            self.m_Text = text;
            self.m_CanvasGroup = root.Add<OpacityGroup>();
        });
        return root;
    }
}
