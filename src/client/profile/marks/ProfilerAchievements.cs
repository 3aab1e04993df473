using NetWork;

namespace Prof;

public sealed class ProfilerAchievements() : ProfilerBase("prof_achieve"), IProfilerAchievementsWrite
{
    IDataObject Taken => pr_MyDataObject.GetDataObjOrCreate("taken");

    public bool IsUnlockAcievement(eAchievements achievement) => Taken.Get(AchievementsEnumConvert.ToString(achievement), false);
    public void UnlockAcievement(eAchievements achievement) => Taken.Add(AchievementsEnumConvert.ToString(achievement), true);
}
