namespace NetWork;

public static class Texts
{
    const int LettersOfLine = 24;

    /// <summary>
    /// As much of what somebody has written as others are to see: never half a letter, and a line for each two dozen letters.
    /// With hundreds of lines he would push all else out of sight.
    /// </summary>
    public static string Cut(this string text, int longest = ForeignRow.LONGEST_NAME)
    {
        if (text.Length > longest)
            text = text[..(char.IsHighSurrogate(text[longest - 1]) ? longest - 1 : longest)];
        var lines = text.ReplaceLineEndings("\n").Split('\n', Math.Max(longest / LettersOfLine, 1));
        lines[^1] = lines[^1].Replace('\n', ' ');
        return string.Join('\n', lines);
    }
}
