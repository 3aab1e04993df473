namespace Quillmark.Engine;

public enum TextAlign { Left, Centre, Right }

public enum VerticalAlign { Top, Middle, Bottom }

/// <summary>Font, alignment, line spacing, outline and shadow of a text. They are explained at the properties of <see cref="Label"/>.</summary>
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
    /// <summary>Width of the outline in world units. It is relatively wider for small texts, so that they stay readable.</summary>
    internal float OutlineWidth => Outline * Size * (Size < 42 ? 1.2f : 1);
    internal float DropHeight => Drop * Size;
    internal float LineHeight => Size * LineSpacing;
}
