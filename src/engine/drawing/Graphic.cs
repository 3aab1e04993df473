using System.Numerics;

namespace Quillmark.Engine;

/// <summary>Base of all that is drawn or touched.</summary>
public abstract class Graphic : Component
{
    public Colour Colour { get; set; } = Colour.White;
    public bool IsGrey { get; set; }

    public float Alpha
    {
        get => Colour.A;
        set => Colour = Colour.WithAlpha(value);
    }

    /// <summary>Graphics of the interface catch the pointer unless told not to; sprites in the field never do.</summary>
    public bool CatchesPointer { get; set; }

    /// <summary>Draws with the opacity of all groups above already in the colour.</summary>
    protected internal abstract void Draw(IPainter painter, in Matrix3x2 world, Colour colour);

    protected internal virtual bool IsHit(Vector2 world) => Rect?.Contains(world) ?? false;
}
