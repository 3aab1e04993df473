partial class FieldMessage
{
    [Template("FieldMessage")]
    static SceneObject Layout()
    {
        var root = UiRect.New("FieldMessage", 1000, 110);
        var group = root.Add<OpacityGroup>();
        var text = UiParts.Text("Text", root, 76, 1000);
        root.Add<FieldMessage>(self => (self.m_MessageText, self.m_CanvasGroup) = (text, group));
        return root;
    }
}
