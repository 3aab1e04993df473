namespace Quillmark.Engine;

/// <summary>Decides about each typed character.</summary>
public abstract class InputValidator
{
    /// <summary>Inserts the character into the text and moves the caret behind it, or returns '\0' and leaves both.</summary>
    public abstract char Validate(ref string text, ref int position, char character);
}
