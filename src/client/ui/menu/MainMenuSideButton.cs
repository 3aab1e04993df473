/// <summary>Creates the small buttons around the arena, which have an icon with a name below.</summary>
static class MainMenuSideButton
{
    public const float SIZE = 147;

    public static JXButton New(string name, SceneObject parent, string icon, string textId, Action? onClick = null)
    {
        var button = GameButton.New(name, GameButton.eLook.BLUE, SIZE, SIZE, parent);
        button.Object.Find("Text")!.Destroy();
        UiParts.Drawing("Icon", icon, button.Object, 98).At(0, 14);
        UiParts.Text("Name", button.Object, 31, 162, textId).At(0, -61);
        button.m_OnClick = onClick;
        return button;
    }
}
