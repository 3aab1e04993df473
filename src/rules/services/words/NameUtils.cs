using System.Globalization;
using System.Text;

/// <summary>Checks of names that players choose.</summary>
public static class NameUtils
{
    /// <summary>
    /// Returns the number of visible characters. Spaces, control characters and other invisible characters are not counted.
    /// </summary>
    public static int GetVisibleLength(string text)
    {
        var length = 0;
        foreach (var r in text.EnumerateRunes())
            if (IsVisible(r))
                length += r.Utf16SequenceLength;
        return length;
    }

    /// <summary>
    /// Returns whether the name contains a letter or digit of any script, and does not begin with "#", which is reserved for
    /// public ids.
    /// </summary>
    public static bool IsCorrectSymbols(string? text)
    {
        if (string.IsNullOrEmpty(text) || text[0] == '#')
            return false;
        foreach (var r in text.EnumerateRunes())
            if (IsVisible(r) && (Rune.IsLetter(r) || Rune.IsNumber(r)))
                return true;
        return false;
    }

    static bool IsVisible(Rune r) => !Rune.IsWhiteSpace(r) && Rune.GetUnicodeCategory(r) is not (UnicodeCategory.Format or UnicodeCategory.Control)
        && r.Value is not (0x034F or 0x115F or 0x1160 or 0x2800 or 0x3164 or 0xFFA0 or 0x17B4 or 0x17B5 or >= 0x180B and <= 0x180F
            or >= 0xFE00 and <= 0xFE0F or >= 0xE0100 and <= 0xE01EF);
}
