namespace Quillmark.Engine;

/// <summary>Where a line may end without a space: between the signs of East Asian scripts.</summary>
static class LineBreaks
{
    const string NeverFirst = "、。，．・：；！？）］｝」』】〉》〕”’…ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ!?.,:;)]}%";
    const string NeverLast = "（［｛「『【〈《〔“‘([{";

    public static bool IsBetween(char before, char after) =>
        (IsEastAsian(before) || IsEastAsian(after)) && !NeverFirst.Contains(after) && !NeverLast.Contains(before);

    // Korean puts spaces between its words.
    static bool IsEastAsian(char c) => c is >= '\u2E80' and <= '\u9FFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF00' and <= '\uFFEF';
}
