namespace Game;

/// <summary>Converts achievements to their names in the configuration and in profiles, and back.</summary>
public static class AchievementsEnumConvert
{
    static readonly EnumTexts<eAchievements> s_Texts = new(
        "AchievementsEnumConvert.ToEnum Not found case label: ",
        "AchievementsEnumConvert.ToString Not found case label: ");

    public static eAchievements ToEnum(string? achievement) => s_Texts.ToEnum(achievement, eAchievements._END);

    public static string ToString(eAchievements achievement) => s_Texts.ToText(achievement);
}
