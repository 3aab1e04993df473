partial class VCardGui_bs
{
    [TemplateFamily]
    static IEnumerable<(string, Func<SceneObject>)> Family() =>
        VCardInfoBubble.s_Icons.Values.Distinct().Select(static sprite => ("VCardGui_bs/" + sprite, new Func<SceneObject>(() => Layout(sprite))));

    static SceneObject Layout(string sprite)
    {
        var root = UiRect.New(sprite, 56, 56);
        UiParts.Drawing("Icon", sprite, root, 56);
        var text = UiParts.Text("Count", root, 28, 60).At(14, -16);
        text.Outline = 0.24f;
        root.Add<VCardGui_bs>(self => self.m_Count = text);
        return root;
    }
}
