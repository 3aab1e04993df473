using Quillmark.Engine;

partial class VCardGui_bs
{
    [TemplateFamily]
    static IEnumerable<(string, Func<SceneObject>)> Family() =>
        new[] { "IconBuffAttack", "IconDebuffAttack", "IconFreeze", "IconPoison", "IconShadow", "IconSlime", "IconNet", "IconWaterShield" }
            .Select(static sprite => ("VCardGui_bs/" + sprite, new Func<SceneObject>(() => Layout(sprite))));

    static SceneObject Layout(string sprite)
    {
        var root = UiRect.New(sprite, 56, 56);
        root.Add<Image>(i =>
        {
            i.Sprite = SpriteLibrary.Find(sprite);
            i.CatchesPointer = false;
        });
        var count = UiRect.New("Count", 60, 30, root);
        count.Rect!.AnchoredPosition = new(14, -16);
        var text = count.Add<Label>(static l =>
        {
            l.Size = 28;
            l.Outline = 0.24f;
            l.CatchesPointer = false;
        });
        root.Add<VCardGui_bs>(self => self.m_Count = text);
        return root;
    }
}
