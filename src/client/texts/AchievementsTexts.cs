/// <summary>The names of the images and texts of achievements. Most achievements use those of a chest or an arena.</summary>
public static class AchievementsTexts
{
    static readonly eChest[] s_Chests = [eChest.IRON, eChest.GOLDEN, eChest.MAGICAL, eChest.GIANT, eChest.SUPER_MAGICAL, eChest.EPIC, eChest.LEGENDARY];

    public static string GetNameId(eAchievements achievement) =>
        Choose(achievement, "ACHIEVEMENT_FIRST_BATTLE", ChestsTexts.GetNameId, ArenasTexts.GetName);

    public static string GetImageName(eAchievements achievement) =>
        Choose(achievement, "icon_battle", ChestsTexts.GetBigImageName, ArenasTexts.GetImageName);

    static string Choose(eAchievements achievement, string battle, Func<eChest, string> chest, Func<int, string> arena) => achievement switch
    {
        eAchievements.FIRST_BATTLE => battle,
        < eAchievements.TREACHEROUS_JUNGLE_ARENA_1 => chest(s_Chests[achievement - eAchievements.SILVER_CHEST]),
        _ => arena(achievement - eAchievements.TREACHEROUS_JUNGLE_ARENA_1 + 1),
    };
}
