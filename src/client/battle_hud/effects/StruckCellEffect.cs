using System.Numerics;

/// <summary>Visual effect on a cell that was hit by a blow.</summary>
public static class StruckCellEffect
{
    const float LIFE_TIME = 5;

    public static void Create(SceneObject parentObj)
    {
        if (FxCopies.PlayOn(parentObj, "StruckCellEffect", LIFE_TIME) is { } effect)
            effect.LocalScale = Vector2.One;
    }

    [Template("StruckCellEffect")]
    static SceneObject Layout() => FxLooks.NewEffect("StruckCellEffect", FxLooks.Smash(Tint.Stone));
}
