/// <summary>The red pill on what the player has not looked at yet.</summary>
static class NewMark
{
    public static SceneObject New(SceneObject parent, float height)
    {
        var mark = UiParts.Drawing("New", "badge_red", parent, height * 2.1f, height).Object;
        UiParts.Text("Text", mark, height * 0.66f, height * 1.8f, "COLLECTIONS_NEW").At(0, height * 0.04f);
        return mark;
    }
}
