using Quillmark.Engine;

partial class TextHint
{
    [Template("TextHint")]
    static SceneObject Layout()
    {
        var root = UiRect.New("TextHint", 1040, 200);
        root.Add<Label>(static l =>
        {
            l.Size = 64;
            l.SmallestSize = 36;
            l.Wraps = true;
            l.CatchesPointer = false;
        });
        root.Add<TextHint>(self => self.m_SelfText = root.Get<Label>()!);
        return root;
    }
}
