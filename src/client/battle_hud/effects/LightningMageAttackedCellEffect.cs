using System.Numerics;

/// <summary>A cell that lightning went into.</summary>
public static class LightningMageAttackedCellEffect
{
    const float LifeTime = 5;

    public static void Create(SceneObject parentObj)
    {
        if (FxCopies.PlayOn(parentObj, "LightningMageAttackedCellEffect", LifeTime) is { } effect)
            effect.LocalScale = Vector2.One;
    }

    [Template("LightningMageAttackedCellEffect")]
    static SceneObject Layout() => FxLooks.Alone("LightningMageAttackedCellEffect", FxLooks.Thunder(Tint.Lightning));
}
