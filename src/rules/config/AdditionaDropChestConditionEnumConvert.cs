namespace ProfConfig;

/// <summary>Converts the conditions of additional chests to their names in the configuration, and back.</summary>
public static class AdditionaDropChestConditionEnumConvert
{
    const string UNKNOWN = "AdditionaDropChestConditionEnumConvert.ToEnum Not found case label: ";

    static readonly EnumTexts<eAdditionaDropChestCondition> s_Texts = new(UNKNOWN, UNKNOWN);

    public static eAdditionaDropChestCondition ToEnum(string? val) =>
        s_Texts.ToEnum(val, eAdditionaDropChestCondition._END);

    public static string ToString(eAdditionaDropChestCondition val) => s_Texts.ToText(val);
}
