namespace Quillmark.Engine;

/// <summary>Where a line may end without a space: between the signs of East Asian scripts.</summary>
static class LineBreaks
{
    const string NeverFirst = "、。，．・：；！？）］｝」』】〉》〕”’…ー—～·々ぁぃぅぇぉっゃゅょァィゥェォッャュョ!?.,:;)]}%";
    const string NeverLast = "（［｛「『【〈《〔“‘([{";
    const string Pauses = "、。，：；！？…」』）";

    public static bool IsBetween(char before, char after) =>
        (IsEastAsian(before) || IsEastAsian(after)) && !NeverFirst.Contains(after) && !NeverLast.Contains(before)
        && !(char.IsAsciiDigit(before) && IsEastAsian(after)) && !(IsKatakana(before) && IsKatakana(after));

    /// <summary>Whether a phrase seems to begin here: most Japanese ones end in hiragana, and start with something else.</summary>
    public static bool IsBetweenPhrases(char before, char after) =>
        Pauses.Contains(before) || NeverLast.Contains(after) || before == 'を' || IsHiragana(before) && !IsHiragana(after) && before is not ('お' or 'ご');

    /// <summary>Whether a line may not end at this space: French has one before its marks, and a number stays with the word that it counts.</summary>
    public static bool IsHeld(char before, char after) => after is '!' or '?' or ':' or ';' or '»' || before == ':' && char.IsDigit(after);

    // Korean puts spaces between its words.
    public static bool IsEastAsian(char c) => c is >= '\u2E80' and <= '\u9FFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF00' and <= '\uFFEF';

    static bool IsHiragana(char c) => c is >= '\u3040' and <= '\u309F';

    // Names and foreign words.
    static bool IsKatakana(char c) => c is >= '\u30A0' and <= '\u30FF' and not '・';
}
