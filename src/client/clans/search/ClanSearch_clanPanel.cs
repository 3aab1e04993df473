/// <summary>Row for a clan that the search has found.</summary>
public sealed class ClanSearch_clanPanel : ClanRow
{
    public const float HEIGHT = 157;

    public static ClanSearch_clanPanel New(SceneObject parent)
    {
        var root = UiRect.New("Clan", 0, HEIGHT, parent);
        root.Rect!.Across();
        var back = UiParts.Drawing("Row", "row", root, 0, HEIGHT).At(0, 0).Across(54, 16);
        return New<ClanSearch_clanPanel>(back, 48, 178);
    }
}
