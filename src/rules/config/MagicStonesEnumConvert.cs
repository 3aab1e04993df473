/// <summary>Converts magic stones to their names in profiles, and back.</summary>
public static class MagicStonesEnumConvert
{
    static readonly EnumTexts<eMagicStones> s_Texts = new(
        "MagicStonesEnumConvert.ToEnum Not found case label: ",
        "MagicStonesEnumConvert.ToStr Not found case label: ");

    public static string ToStr(eMagicStones val) => s_Texts.ToText(val);
    public static eMagicStones ToEnum(string? val) => s_Texts.ToEnum(val, eMagicStones._END);
}
