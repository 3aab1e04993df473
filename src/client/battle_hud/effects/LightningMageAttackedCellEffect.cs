using System.Numerics;

/// <summary>Visual effect on a cell that was struck by lightning.</summary>
public static class LightningMageAttackedCellEffect
{
    const float LIFE_TIME = 5;

    public static void Create(SceneObject parentObj)
    {
        if (FxCopies.PlayOn(parentObj, "LightningMageAttackedCellEffect", LIFE_TIME) is { } effect)
            effect.LocalScale = Vector2.One;
    }

    [Template("LightningMageAttackedCellEffect")]
    static SceneObject Layout() => FxLooks.NewEffect("LightningMageAttackedCellEffect", FxLooks.Thunder(Tint.Lightning));
}
