namespace Season;

/// <summary>The season clock.</summary>
public interface ISeasons
{
    /// <summary>The current season, -1 when there is none.</summary>
    int pr_Season { get; }

    int pr_Day { get; }
    int pr_TimeToNextSeason_sec { get; }

    /// <summary>The rating a player carries into a new season.</summary>
    int ClamRatingForNextSeason(int rating);

    /// <summary>A stored rating as it counts now.</summary>
    int ClamRating(int rating, int season);
}
