using Quillmark.Engine;

partial class NoConnectionIcon
{
    [Template("NoConnectionIcon")]
    static SceneObject Layout()
    {
        var root = new SceneObject("NoConnectionIcon");
        var icon = Overlay.New("Icon", Overlay.eOrder.NO_CONNECTION, root);
        icon.Active = false;
        var panel = UiParts.Drawing("Panel", "tooltip", icon, 820, 130).At(0, 700);
        UiParts.Drawing("Wheel", "loading", panel.Object, 84).At(80, 0, 0).Object.Add<Spinner>();
        UiParts.Text("Text", panel.Object, 44, 640, "NO_CONNECTION").At(50, 0);
        root.Add<NoConnectionIcon>(self => self.m_IconObj = icon);
        return root;
    }
}
