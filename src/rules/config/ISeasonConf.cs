namespace ProfConfig;

/// <summary>Time stamps are whole seconds since 1970 UTC.</summary>
public interface ISeasonConf
{
    int pr_LegendaryTrophiesRatingClamp { get; }
    int pr_DayInterval_sec { get; }
    DateTime pr_DayStartDate { get; }
    ISeasonInfo[] pr_SeasonsSorted { get; }
    ISeasonInfo? GetCurrentSeason(long utcFrom1970TimeStamp);
    ISeasonInfo? GetNextSeason(long utcFrom1970TimeStamp);
    ITopSeasonReward pr_TopSeasonReward { get; }
}

public interface ISeasonInfo
{
    int pr_SeasonIndex { get; }
    DateTime pr_SeasonStartedDate { get; }
    long pr_UtcFrom1970_sec { get; }
    string GetName(string localization);
}

public interface ITopSeasonReward
{
    /// <summary>The chest for a place of the season's leaderboard; none below the rewarded places.</summary>
    eChest? SeasonRewardForRow(int row);
}
