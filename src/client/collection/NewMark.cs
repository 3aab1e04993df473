/// <summary>Red badge on cards and ultimates that the player has not looked at yet. It shows "!", because the word "new" is too long in many languages.</summary>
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
