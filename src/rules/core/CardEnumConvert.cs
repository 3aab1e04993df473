namespace Game;

/// <summary>Converts cards to their names in the configuration and in stored data, and back.</summary>
public static class CardEnumConvert
{
    static readonly EnumTexts<eCard> s_Texts = new(
        "CardEnumConvert.ToEnum Not found case label: ",
        "CardEnumConvert.ToEnum Not found case label: ");

    public static eCard ToEnum(string? card) => s_Texts.ToEnum(card, eCard._END);

    public static string ToString(eCard card) => s_Texts.ToText(card);
}
