partial class Tutorial1_level1
{
    const string SKULL_FRAME = "Tutorial1_kill";

    /// <summary>Frame around the skull that has broken because the player has killed the first enemy card.</summary>
    [Template(SKULL_FRAME)]
    static SceneObject SkullFrameLayout()
    {
        var root = UiRect.New(SKULL_FRAME, 0, 0);
        root.LocalPosition = new(-367, 640, 0);
        var glow = UiParts.Drawing("Glow", "fx_glow", root, 300);
        (glow.Colour, glow.IsAdditive) = (Colour.Hex("#FFC23E66"), true);
        Templates.Copy<RedBrackets>("RedBrackets", root)!.Rect!.Size = new(130);
        return root;
    }
}
