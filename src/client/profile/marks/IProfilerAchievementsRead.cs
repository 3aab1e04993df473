namespace Prof;

public interface IProfilerAchievementsRead
{
    bool IsUnlockAcievement(eAchievements achievement);
}

public interface IProfilerAchievementsWrite : IProfilerAchievementsRead
{
    void UnlockAcievement(eAchievements achievement);
}
