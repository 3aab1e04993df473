namespace Clans;

/// <summary>The chest that a clan fills together with the skulls of its battles, once in a season.</summary>
public interface IClanChest
{
    int pr_SeasonIndex { get; }

    /// <summary>It can still be filled in this season.</summary>
    bool pr_IsSeasonActive { get; }

    bool pr_IsFullSculs { get; }
    int pr_TimeToFinishSeason_sec { get; }
    int pr_TimeToNextSeason_sec { get; }
    int pr_ScullsCount { get; }
    IClanChestScullsRange GetClanChestScullsRange();
    ISeasonChestUser[] pr_Users { get; }
    string[] pr_UsersIds { get; }
    ISeasonChestUser GetUser(string userId);

    /// <summary>How many of them still fit.</summary>
    int GetPoosibleScullsAdd(int sculls);

    /// <param name="dt">When the member joined: only who was there before the season takes part.</param>
    bool IsParticipateInCurrentSeason(DateTime dt);
}

/// <summary>The way to the next step of the chest.</summary>
public interface IClanChestScullsRange
{
    int pr_FinishChestCount { get; }
    int pr_MaxChestCount { get; }
    int pr_ChestProgress { get; }
    int pr_ChestProgressMax { get; }
}
