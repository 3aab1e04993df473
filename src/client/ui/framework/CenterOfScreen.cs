using System.Numerics;

/// <summary>Marks what scrolling panels measure their distance from.</summary>
public sealed class CenterOfScreen : Component
{
    static readonly SceneSlot<CenterOfScreen> m_Inst = new();

    /// <summary>The marker's place, negated; (0, 0) without one.</summary>
    public static Vector2 pr_Pos => m_Inst.Current is { } marker ? -marker.Object.World.Translation : Vector2.Zero;

    protected override void OnCreated() => m_Inst.TryTake(this);
}
