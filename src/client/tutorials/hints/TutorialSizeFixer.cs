using System.Numerics;

/// <summary>Keeps its size in a parent of any scale.</summary>
public sealed class TutorialSizeFixer : Component
{
    protected override void OnStart()
    {
        if (Object.Parent is { } parent)
            Object.LocalScale = Vector2.One / parent.LocalScale;
    }
}
