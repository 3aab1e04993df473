/// <summary>The red badge on what the player has not looked at yet. The word would be too small to read in many languages.</summary>
static class NewMark
{
    const float SIZE = 60;

    public static SceneObject New(SceneObject parent)
    {
        var mark = UiParts.Drawing("New", "badge_red", parent, SIZE).Object;
        UiParts.Text("Text", mark, SIZE * 0.76f, SIZE).At(0, SIZE * 0.03f).Text = "!";
        return mark;
    }
}
