using System.Numerics;

/// <summary>Visual effect on a card that gains health.</summary>
public static class MageHealEffect
{
    const float LIFE_TIME = 5;

    public static void Create(Vector2 pos, SceneObject? parent)
    {
        if (Templates.Copy("MageHeal") is not { } effect)
            return;
        if (parent is not null)
            effect.SetParent(parent);
        effect.Position = new(pos, 0);
        effect.DestroyAfter(LIFE_TIME);
    }

    [Template("MageHeal")]
    static SceneObject Layout() => FxLooks.NewEffect("MageHeal", FxLooks.Rise(Tint.Leaf, "fx_plus"));
}
