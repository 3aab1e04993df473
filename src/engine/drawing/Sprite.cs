using System.Numerics;

namespace Quillmark.Engine;

/// <summary>One drawing with its size in world units. Its pixels are made in the size in use when it is first drawn.</summary>
public sealed class Sprite(string name, Vector2 size, Vector2 pivot, Border border = default)
{
    public string Name { get; } = name;
    public Vector2 Size { get; } = size;

    /// <summary>0 to 1 from the lower-left corner.</summary>
    public Vector2 Pivot { get; } = pivot;

    /// <summary>Margins that keep their form when the picture is stretched, in world units.</summary>
    public Border Border { get; } = border;

    /// <summary>Width or height at which the corners have their own size; they grow with it. Zero: they never grow.</summary>
    internal Vector2 CornersGrowWith { get; init; }

    /// <summary>Null for a sprite that a test made by hand.</summary>
    internal string? Path { get; init; }

    /// <summary>A name of its own for a drawing without its colours.</summary>
    internal bool IsGrey { get; init; }

    /// <summary>Light, and what flies: seen also beside the view.</summary>
    internal bool GoesOn { get; init; }

    /// <summary>For a ground: the scenery beside it, which only wide windows look for.</summary>
    internal (Sprite? Left, Sprite? Right) Wings => m_Wings ??= (SpriteLibrary.FindWing(this, "Left"), SpriteLibrary.FindWing(this, "Right"));
    (Sprite?, Sprite?)? m_Wings;

    /// <summary>What a wing belongs to.</summary>
    internal Sprite? Ground { get; init; }

    internal SpriteImages? Images { get; set; }
    internal SpriteImages? GreyImages { get; set; }

    internal float CornerScale(Area into) =>
        CornersGrowWith.Y > 0 ? into.Height / CornersGrowWith.Y : CornersGrowWith.X > 0 ? into.Width / CornersGrowWith.X : 1;

    public override string ToString() => Name;
}

public readonly record struct Border(float Left, float Top, float Right, float Bottom)
{
    public bool IsNone => Left == 0 && Top == 0 && Right == 0 && Bottom == 0;

    public static Border operator *(Border border, float by) => new(border.Left * by, border.Top * by, border.Right * by, border.Bottom * by);
}
