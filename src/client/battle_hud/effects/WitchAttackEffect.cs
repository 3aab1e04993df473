using System.Numerics;

/// <summary>The cold that takes hold of a card.</summary>
public static class WitchAttackEffect
{
    const float LifeTime = 4;

    public static void Create(Vector2 pos)
    {
        if (Templates.Copy("WitchEffect") is not { } effect)
            return;
        effect.Position = new(pos, 0);
        effect.DestroyAfter(LifeTime);
    }

    [Template("WitchEffect")]
    static SceneObject Layout() => FxLooks.Alone("WitchEffect", FxLooks.Frost());
}
