using System.Numerics;

/// <summary>The point of an arrow that went in.</summary>
public static class ArcherAttackEffect
{
    const float LifeTime = 4;

    /// <summary>Ends on the parent's origin, wherever it began.</summary>
    public static void Create(SceneObject parent, Vector2 pos) => FxCopies.PlayOn(parent, "ArcherAttack", LifeTime);

    [Template("ArcherAttack")]
    static SceneObject Layout() => FxLooks.Alone("ArcherAttack", FxLooks.Sparkle(Tint.Steel));
}
