namespace Quillmark.Engine;

public enum TextAlign { Left, Centre, Right }

public enum VerticalAlign { Top, Middle, Bottom }

/// <summary>All that decides the form of a text besides its characters and the room it has.</summary>
public readonly record struct TextStyle(
    FontWeight Weight,
    float Size,
    TextAlign Align,
    float LineSpacing,
    bool HasMarkup,
    float Outline,
    float Drop,
    Colour OutlineColour,
    Colour? LowerColour)
{
    /// <summary>Outline in world units; small text needs a little more to stay readable.</summary>
    internal float OutlineWidth => Outline * Size * (Size < 42 ? 1.2f : 1);
    internal float DropHeight => Drop * Size;
    internal float LineHeight => Size * LineSpacing;
}
