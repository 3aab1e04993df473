namespace ProfConfig;

/// <summary>Converts the strategies for placing new cards to their names in the configuration, and back.</summary>
public static class CardIssuanceStrategyEnumConvert
{
    const string UNKNOWN = "CardIssuanceStrategy.ToEnum Not found case label: ";

    static readonly EnumTexts<eCardIssuanceStrategy> s_Texts = new(UNKNOWN, UNKNOWN);

    public static eCardIssuanceStrategy ToEnum(string? val) => s_Texts.ToEnum(val, eCardIssuanceStrategy._END);

    public static string ToString(eCardIssuanceStrategy val) => s_Texts.ToText(val);
}
