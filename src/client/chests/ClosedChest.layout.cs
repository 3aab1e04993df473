using System.Numerics;

partial class ClosedChest
{
    [Template("ClosedChest")]
    static SceneObject Layout() => New("ClosedChest", null, 256, eChest.WOODEN).Object;

    /// <summary>Creates the image of a chest. Its pivot is near its lower edge, so that the chest stays on the ground when the image is scaled.</summary>
    public static ClosedChest New(string name, SceneObject? parent, float size, eChest chest = eChest._END)
    {
        var root = UiRect.New(name, size, size, parent);
        var group = root.Add<OpacityGroup>();
        var picture = UiParts.Drawing("Chest", "WoodenChestCloseIcon", root, size, size);
        picture.Rect!.Pivot = new Vector2(0.5f, 0.1f);
        return root.Add<ClosedChest>(c => (c.m_SelfGraphic, c.m_CanvasGroup, c.m_Chest) = (picture, group, chest));
    }
}
