namespace Game;

/// <summary>The names, text ids and icons of the parameters in the descriptions of cards.</summary>
public static class CardOptionConvert
{
    static readonly EnumTexts<eCardOption> s_Texts = new(
        "CardOptionConvert.ToEnum: unknown val ",
        "CardOptionConvert.ToString: unknown val ");

    public static eCardOption ToEnum(string? val) => s_Texts.ToEnum(val, eCardOption._END);

    public static string ToString(eCardOption val) => s_Texts.ToText(val);

    static readonly string[] s_StringIds =
        [.. Enum.GetValues<eCardOption>()[..^1].Select(option => "CARD_OPTION_" + option)];

    static readonly string[] s_Images =
    [
        .. new[]
        {
            "Damage", "Hitpoints", "Heal", "Heal", "Poison", "Time", "Trap", "Time", "Counterattack", "Freezing",
            "ChargeDamage", "RageDamage", "DeathDamage", "UnitCount", "UnitDamage", "DebuffAttack", "BuffAttack",
        }.Select(name => "CardParameterIcon" + name),
    ];

    public static string GetStringId(eCardOption val) =>
        EnumTexts<eCardOption>.Find(s_StringIds, val, "CardOptionConvert.GetStringId: unknown val ");

    public static string GetImageName(eCardOption val) =>
        EnumTexts<eCardOption>.Find(s_Images, val, "CardOptionConvert.GetImageName: unknown val ");
}
