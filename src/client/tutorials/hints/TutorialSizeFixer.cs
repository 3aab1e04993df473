using System.Numerics;

/// <summary>Gives its object the inverse of the parent's scale, so that the object is shown in its own size.</summary>
public sealed class TutorialSizeFixer : Component
{
    protected override void OnStart()
    {
        if (Object.Parent is { } parent)
            Object.LocalScale = Vector2.One / parent.LocalScale;
    }
}
