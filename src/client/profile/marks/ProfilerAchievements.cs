using NetWork;

namespace Prof;

/// <summary>Read access to the player's achievements.</summary>
public interface IProfilerAchievementsRead
{
    bool IsUnlockAcievement(eAchievements achievement);
}

/// <summary>Write access to the player's achievements.</summary>
public interface IProfilerAchievementsWrite : IProfilerAchievementsRead
{
    void UnlockAcievement(eAchievements achievement);
}

/// <summary>The part of the profile with the player's achievements.</summary>
public sealed class ProfilerAchievements() : ProfilerBase("prof_achieve"), IProfilerAchievementsWrite
{
    IDataObject Taken => pr_MyDataObject.GetDataObjOrCreate("taken");

    public bool IsUnlockAcievement(eAchievements achievement) => Taken.Get(AchievementsEnumConvert.ToString(achievement), false);
    public void UnlockAcievement(eAchievements achievement) => Taken.Add(AchievementsEnumConvert.ToString(achievement), true);
}
