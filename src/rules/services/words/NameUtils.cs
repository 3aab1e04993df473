public static class NameUtils
{
    /// <summary>A name needs a letter or a digit of any script, and "#" at its beginning belongs to public ids.</summary>
    public static bool IsCorrectSymbols(string? text) => !string.IsNullOrEmpty(text) && text[0] != '#' && text.EnumerateRunes().Any(static r => System.Text.Rune.IsLetter(r) || System.Text.Rune.IsNumber(r));
}
