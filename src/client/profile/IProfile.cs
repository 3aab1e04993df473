using Deffered;

namespace Prof;

/// <summary>Read access to a profile: the stored data of the player on this device, or of another player.</summary>
public interface IProfile
{
    string pr_UserId { get; }
    string pr_PublicId { get; }
    string pr_FbId { get; }
    event Action? ev_OnChangeFbId;
    string pr_SocialId { get; }
    string pr_Country { get; }
    event Action? ev_OnChangeCountry;
    string pr_Ip { get; }
    event Action? ev_OnChangeIp;
    bool pr_IsUseAutoUlt { get; }

    /// <summary>Seconds since the player started the game for the first time.</summary>
    int pr_TimeSinceInstallGame { get; }

    int pr_SessionNumber { get; }

    /// <summary>1 in the first 24 hours after the player's first start of the game, 2 in the next 24 hours, and so on.</summary>
    int pr_DaysInGame { get; }

    int pr_WeeksInGame { get; }
    DateTime pr_TimeInstallGame { get; }

    IValueRead<int> pr_UserRating { get; }
    IValueRead<int> pr_UserRatingMax { get; }
    int pr_LegendaryTrophies { get; }
    int pr_LegendaryTrophiesLastSeason { get; }
    int pr_UserRatingInPrevSeason { get; }
    int pr_UserRatingMaxInCurrentSeason { get; }

    IProfilerUserRead pr_User { get; }
    IProfilerBattleRead pr_Battle { get; }
    IProfilerCurrencyRead pr_Currency { get; }
    IProfilerCounterRead pr_Counter { get; }
    IProfilerCardsRead pr_Card { get; }
    IProfilerCardStakRead pr_CardStack { get; }
    IProfilerUltimateRead pr_Ultimate { get; }
    IProfilerChestFreeRead pr_ChestFree { get; }
    IProfilerChestKingRead pr_ChestKing { get; }
    IProfilerChestStackRead pr_ChestStack { get; }
    IProfilerRandomRead pr_Random { get; }
    IProfilerDropChestRead pr_DropChest { get; }
    IProfilerShopRead pr_Shop { get; }
    IProfilerTutorialRead pr_Tutorial { get; }
    IProfilerAnaliticsRead pr_Analitics { get; }
    IProfilerSocializationRead pr_Socialization { get; }
    IProfilerTVRead pr_TV { get; }
    IProfilerClansRead pr_Clans { get; }
    IProfilerFriendsRead pr_Friends { get; }
    IProfilerAchievementsRead pr_Achievements { get; }
    IProfilerRateRead pr_Rate { get; }
    IProfilerInboxRead pr_Inbox { get; }
    IProfilerTopRewardRead pr_TopReward { get; }
    IProfilerHolidayEventsRead pr_HolidayEvents { get; }
    IProfilerPromo pr_Promo { get; }

    /// <summary>The profile as a row of a leaderboard.</summary>
    IRatingProfile pr_RatingProfile { get; }

    bool pr_IsBanned { get; }

    /// <summary>Raised when a save starts, not when it is done.</summary>
    event Action? ev_OnSave;
}
