namespace JXAnalitics;

/// <summary>The names of <see cref="eFindCardSource"/> in analytics events.</summary>
public static class FindCardSourceEnumConvert
{
    static readonly AnaliticTexts<eFindCardSource> s_Texts = new(nameof(FindCardSourceEnumConvert));

    public static eFindCardSource ToEnum(string? text) => s_Texts.ToEnum(text, eFindCardSource._END);
    public static string ToString(eFindCardSource member) => s_Texts.ToText(member);
}
