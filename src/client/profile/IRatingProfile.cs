using Clans;

namespace Prof;

/// <summary>One row of a leaderboard or of a friend list.</summary>
public interface IRatingProfile
{
    string pr_UserId { get; }
    string pr_FbId { get; }
    string pr_UserName { get; }
    string pr_Country { get; }
    int pr_Rating { get; }

    /// <summary>Null, like the other clan members, for a player without a clan.</summary>
    string? pr_ClanName { get; }

    ClanIcon? pr_ClanImg { get; }
    IClanHeaderInfo? pr_Clan { get; }

    /// <summary>Places won since yesterday.</summary>
    int pr_DeltaRating { get; }

    int pr_UserLvl { get; }
    int pr_Season { get; }
    int pr_Day { get; }
}

public interface IRatingProfile_internal : IRatingProfile
{
    /// <summary>Taking over a profile has changed the record.</summary>
    bool pr_IsModifyDataObject { get; }

    new int pr_DeltaRating { get; set; }
}
