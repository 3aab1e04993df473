partial class TextHint
{
    [Template("TextHint")]
    static SceneObject Layout()
    {
        var root = UiRect.New("TextHint", 1040, 200);
        root.Add<Image>(static i =>
        {
            i.Sprite = SpriteLibrary.Find("tooltip");
            i.CatchesPointer = false;
        });
        var (across, up) = (s_Margin.X / 2, s_Margin.Y / 2);
        var text = UiRect.Fill("Text", root, across, up, across, up).Add<Label>(static l =>
        {
            l.Size = 54;
            l.SmallestSize = 36;
            l.Wraps = true;
            l.CatchesPointer = false;
        });
        root.Add<TextHint>(self => (self.m_SelfText, self.m_Plate) = (text, root.Get<Image>()!));
        return root;
    }
}
