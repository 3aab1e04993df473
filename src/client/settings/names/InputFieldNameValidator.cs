/// <summary>Rejects characters that are not in a given list when they are typed into an input field.</summary>
public sealed class InputFieldNameValidator : InputValidator
{
    HashSet<char>? m_Symbols;

    public string m_ValidateSymbols = "";

    public override char Validate(ref string text, ref int position, char character)
    {
        m_Symbols ??= [.. m_ValidateSymbols];
        if (!m_Symbols.Contains(character))
            return '\0';
        text = text.Insert(position, character.ToString());
        position++;
        return character;
    }
}
