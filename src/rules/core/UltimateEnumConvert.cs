namespace Game;

/// <summary>Converts ultimates to their names in the configuration and in stored data, and back.</summary>
public static class UltimateEnumConvert
{
    static readonly EnumTexts<eUltimate> s_Texts = new(
        "UltimateEnumConvert.ToEnum not found case label: ",
        "UltimateEnumConvert.ToEnum not found case label: ");

    public static eUltimate ToEnum(string? ultimate) => s_Texts.ToEnum(ultimate, eUltimate._END);

    public static string ToString(eUltimate ultimate) => s_Texts.ToText(ultimate);
}
