namespace JXAnalitics;

/// <summary>The names of <see cref="eWatchRecord"/> in analytics events.</summary>
public static class WatchRecordEnumConvert
{
    static readonly AnaliticTexts<eWatchRecord> s_Texts = new(nameof(WatchRecordEnumConvert));

    public static eWatchRecord ToEnum(string? text) => s_Texts.ToEnum(text, eWatchRecord._END);
    public static string ToString(eWatchRecord member) => s_Texts.ToText(member);
}
