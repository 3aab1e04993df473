using NetWork;

namespace Prof;

public interface IProfilerAchievementsRead
{
    bool IsUnlockAcievement(eAchievements achievement);
}

public interface IProfilerAchievementsWrite : IProfilerAchievementsRead
{
    void UnlockAcievement(eAchievements achievement);
}

public sealed class ProfilerAchievements() : ProfilerBase("prof_achieve"), IProfilerAchievementsWrite
{
    IDataObject Taken => pr_MyDataObject.GetDataObjOrCreate("taken");

    public bool IsUnlockAcievement(eAchievements achievement) => Taken.Get(AchievementsEnumConvert.ToString(achievement), false);
    public void UnlockAcievement(eAchievements achievement) => Taken.Add(AchievementsEnumConvert.ToString(achievement), true);
}
