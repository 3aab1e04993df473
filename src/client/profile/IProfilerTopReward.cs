namespace Prof;

/// <summary>A chest for a place in last season's top.</summary>
public readonly record struct sProfilerTopReward(eChest chest, int myRow);

public interface IProfilerTopRewardRead;

public interface IProfilerTopRewardWrite : IProfilerTopRewardRead
{
    /// <summary>Nobody has looked yet whether the player earned a reward last season.</summary>
    bool pr_IsNeedCalcTopReward { get; }

    /// <summary>The last season in which the player was here; null when he has had his reward for it.</summary>
    int? pr_LastSeason { get; }

    /// <param name="reward">Null when there was none to give.</param>
    void ProcReward(sProfilerTopReward? reward);
}
