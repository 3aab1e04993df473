namespace JXAnalitics;

/// <summary>The names of <see cref="eOpeningChestType"/> in analytics events.</summary>
public static class OpeningChestTypeEnumConvert
{
    static readonly AnaliticTexts<eOpeningChestType> s_Texts = new(nameof(OpeningChestTypeEnumConvert));

    public static eOpeningChestType ToEnum(string? text) => s_Texts.ToEnum(text, eOpeningChestType._END);
    public static string ToString(eOpeningChestType member) => s_Texts.ToText(member);
}
