using System.Numerics;

namespace Quillmark.Engine;

/// <summary>All that drawing needs: sprites, pictures, text and a clip. Coordinates are the world's; the painter turns them into pixels.</summary>
public interface IPainter
{
    void BeginFrame();

    /// <summary>Unless null, nothing is shown: the drawings of what follows are only made where they are missing, with this haste.</summary>
    Haste? Rehearsal { get; set; }

    /// <summary>Drawings in view that were not there, since the frame or the rehearsal has begun.</summary>
    int Missing { get; }

    /// <summary>What follows is seen by this camera: a matrix from the world to pixels from the view's lower-left corner, y up.</summary>
    /// <param name="seesBeside">In a wide window also what lies beside the view.</param>
    void SetCamera(in Matrix3x2 toView, bool seesBeside);

    /// <summary>What follows is clipped to this area of the world; null clips to the view alone.</summary>
    void SetClip(Area? area);

    /// <summary>
    /// Draws the part of a sprite (0 to 1 of its picture, y up from its lower edge) into an area of the object's own space.
    /// </summary>
    void DrawSprite(Sprite sprite, Area part, Area into, in Matrix3x2 world, Colour colour, bool isGrey = false, bool isAdditive = false);

    /// <summary>Draws a sprite with a border: corners keep their own size times the scale, the rest is stretched.</summary>
    void DrawSliced(Sprite sprite, float cornerScale, Area into, in Matrix3x2 world, Colour colour, bool isGrey = false);

    /// <summary>The same as a sprite for a picture that is none.</summary>
    void DrawTexture(Picture picture, Area part, Area into, in Matrix3x2 world, Colour colour);

    void DrawText(TextLayout text, in Matrix3x2 world, Colour colour);

    void EndFrame();
}
