namespace ProfConfig;

public interface IClansConf
{
    uint pr_BlockchainSize { get; }
    int pr_MaxUsersCount { get; }
    int pr_GoldCountForCreate { get; }
    int pr_PingRoomInterval_sec { get; }
    int pr_PingRoomIntervalForced_sec { get; }
    int pr_InboxMessagesCountLimit { get; }
    int CalculateClanRating(int[] allUsersRatings);
    IClanChestConf pr_ClanChest { get; }
    IClanRequestCards pr_ClanRequestCards { get; }
    IClanConfChestRewards pr_ChestRewards { get; }
    float GetClanJoinIndexByUsersCount(int usersCount);
    float pr_JoinIndexByUsersCountCoef { get; }
    float pr_JoinIndexByActiveUsersCoef { get; }
    float pr_JoinIndexByRandomValueCoef { get; }
    int pr_BattleShareFreez_s { get; }
    int pr_MaxClanChatMessagesCount { get; }
}

public interface IClanChestConf
{
    int pr_TimestampOffset_sec { get; }
    int pr_SeasonInterval_sec { get; }
    int pr_SeasonChestReceiveActive { get; }
    int[] pr_ScullsRanges { get; }
    int pr_MaxScullsCount { get; }
}

public interface IClanRequestCards
{
    int pr_MaxCardsDonatePerDay { get; }
    void GetDonateCardsOnArena(int arenaNum, out int common, out int rare, out int epic);
    int pr_DelayBetweenRequests_sec { get; }
    void GetRequestCardsOnArena(int arenaNum, out int common, out int rare, out int epic);
    void GetDonateRewards(eCardRarity rarity, out int gold, out int xp);
}

public interface IClanConfChestRewards
{
    void Get(int chestLvl, int arenaLvl, out int slotsCount, out int gold, out int cards, out int rare, out int epic,
        out float legendaryPercent_one);
}
