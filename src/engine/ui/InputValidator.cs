namespace Quillmark.Engine;

/// <summary>Decides which characters can be typed into an <see cref="InputField"/>.</summary>
public abstract class InputValidator
{
    /// <summary>If the character is allowed, inserts it into the text, moves the caret behind it and returns it. Otherwise returns '\0' and changes nothing.</summary>
    /// <param name="position">Position of the caret.</param>
    public abstract char Validate(ref string text, ref int position, char character);
}
