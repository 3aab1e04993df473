using System.Numerics;

namespace Quillmark.Engine;

/// <summary>One drawing with its size in world units. Its pixels are made for the view's height when it is first drawn.</summary>
public sealed class Sprite(string name, Vector2 size, Vector2 pivot, Border border = default)
{
    public string Name { get; } = name;
    public Vector2 Size { get; } = size;

    /// <summary>0 to 1 from the lower-left corner.</summary>
    public Vector2 Pivot { get; } = pivot;

    /// <summary>Margins that keep their size when an image is stretched.</summary>
    public Border Border { get; } = border;

    /// <summary>Place for the painter's own data about this sprite.</summary>
    internal object? Pixels { get; set; }
    internal object? GreyPixels { get; set; }

    public override string ToString() => Name;
}

public readonly record struct Border(float Left, float Top, float Right, float Bottom)
{
    public bool IsNone => Left == 0 && Top == 0 && Right == 0 && Bottom == 0;
}
