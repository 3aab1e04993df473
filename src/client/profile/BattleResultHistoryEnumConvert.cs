namespace Prof;

/// <summary>Converts battle results to their names in the player's battle history, and back.</summary>
public static class BattleResultHistoryEnumConvert
{
    static readonly EnumTexts<eBattleResultHistory> s_Texts = new(
        "BattleResultHistoryEnumConvert.ToEnum Not found case label: ", "BattleResultHistoryEnumConvert.ToString Not found case label: ");

    public static eBattleResultHistory ToEnum(string? text) => s_Texts.ToEnum(text, eBattleResultHistory._END);
    public static string ToString(eBattleResultHistory result) => s_Texts.ToText(result);
}
