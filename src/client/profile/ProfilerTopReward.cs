using Season;

namespace Prof;

public sealed class ProfilerTopReward(ISeasons seasons) : ProfilerBase("prof_top_reward"), IProfilerTopRewardWrite
{
    /// <summary>The season before the first one that gave such rewards.</summary>
    const int FIRST_SETTLED = 11;

    // A clock that was wrong brings a season twice, but not its reward.
    public bool pr_IsNeedCalcTopReward => pr_MyDataObject.Get("season_proc", FIRST_SETTLED) != seasons.pr_Season && !IsGiven(seasons.pr_Season);

    public int pr_LastSeason => Math.Min(pr_MyDataObject.Get("season_proc", FIRST_SETTLED), seasons.pr_Season - 1);

    bool IsGiven(int season)
    {
        var rewards = pr_MyDataObject.GetDataArrayOrCreate("rewards");
        return Enumerable.Range(0, rewards.GetCount()).Any(i => rewards.GetDataObj(i)?.Get("season", -1) == season);
    }

    public void ProcReward(sProfilerTopReward? reward)
    {
        var season = seasons.pr_Season;
        pr_MyDataObject.Add("season_proc", season);
        if (reward is not { } given)
            return;
        var entry = pr_MyDataObject.GetDataArrayOrCreate("rewards").AddDataObject();
        entry.Add("season", season);
        entry.Add("chest", ChestEnumConvert.ToString(given.chest));
        entry.Add("row", given.myRow);
    }
}
