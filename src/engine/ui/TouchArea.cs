using System.Numerics;

namespace Quillmark.Engine;

/// <summary>Catches the pointer in its rectangle and draws nothing.</summary>
public sealed class TouchArea : Graphic
{
    public TouchArea() => CatchesPointer = true;

    protected internal override void Draw(IPainter painter, in Matrix3x2 world, Colour colour) { }
}
