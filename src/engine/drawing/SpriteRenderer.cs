using System.Numerics;

namespace Quillmark.Engine;

/// <summary>A sprite in the field, in its own size around the object's place.</summary>
public sealed class SpriteRenderer : Graphic
{
    public Sprite? Sprite { get; set; }

    /// <summary>Light that adds to what lies below.</summary>
    public bool IsAdditive { get; set; }

    /// <summary>The drawn area in the object's own space.</summary>
    public Area Area
    {
        get
        {
            if (Sprite is not { } sprite)
                return default;
            var low = -sprite.Size * sprite.Pivot;
            return new(low.X, low.Y, low.X + sprite.Size.X, low.Y + sprite.Size.Y);
        }
    }

    protected internal override void Draw(IPainter painter, in Matrix3x2 world, Colour colour)
    {
        if (Sprite is { } sprite)
            painter.DrawSprite(sprite, new(0, 0, 1, 1), Area, world, colour, IsGrey, IsAdditive);
    }
}
