using System.Numerics;
using Quillmark.Engine;

/// <summary>Keeps its size in a parent of any scale.</summary>
public sealed class TutorialSizeFixer : Component
{
    protected override void OnStart()
    {
        if (Object.Parent is { } parent)
            Object.LocalScale = Vector2.One / parent.LocalScale;
    }
}
