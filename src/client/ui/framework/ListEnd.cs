/// <summary>A very narrow window shows the sky above and below the view. A list, which ends with the view, fades into it.</summary>
public sealed class ListEnd : Component
{
    const float HEIGHT = 150;

    public static void NewAbove(SceneObject window) => New("end_above", "#2B2E86", window, 1);

    /// <param name="colour">Of the window's lower edge.</param>
    public static void NewBelow(SceneObject window, string colour = "#211D55") => New("end_below", colour, window, 0);

    static void New(string drawing, string colour, SceneObject window, float edge)
    {
        var end = UiParts.Drawing("End", drawing, window, 0, HEIGHT).At(0, HEIGHT * (0.5f - edge), 0, edge).Across();
        end.Colour = Colour.Hex(colour);
        end.Object.Add<ListEnd>();
    }

    protected override void OnFrame() => Get<Image>()!.Enabled = View.Y > 0;
}
