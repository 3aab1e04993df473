namespace NetWork;

/// <summary>Limits texts that other players have written.</summary>
public static class UntrustedText
{
    const int CHARACTERS_PER_LINE = 24;

    /// <summary>
    /// Shortens a text of another player before it is displayed, without splitting a surrogate pair. The text keeps at most one
    /// line for every 24 characters of the maximum length, because hundreds of lines would fill the screen.
    /// </summary>
    public static string Cut(this string text, int maxLength = UntrustedRow.MAX_NAME_LENGTH)
    {
        if (text.Length > maxLength)
            text = text[..(char.IsHighSurrogate(text[maxLength - 1]) ? maxLength - 1 : maxLength)];
        var lines = text.ReplaceLineEndings("\n").Split('\n', Math.Max(maxLength / CHARACTERS_PER_LINE, 1));
        lines[^1] = lines[^1].Replace('\n', ' ');
        return string.Join('\n', lines);
    }
}
