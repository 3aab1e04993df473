public enum eChestsRewardType { GOLD = 0, CRYSTALS = 1, CARD = 2 }

/// <summary>Where a chest came from.</summary>
public enum eChestSource
{
    SHOP_CHEST = 0,
    BATTLE_PACK_CHEST = 1,
    HOLIDAY_PACK_CHEST = 2,
    SUNDAY_PACK_CHEST = 3,
    FREE_CHEST = 4,
    DEATH_CHEST = 5,
    BATTLE_CHEST = 6,
    CLAN_CHEST = 7,
    QUEST_CHEST = 8,
    TOP_REWARD_CHEST = 9,
    INBOX_MESSAGE_CHEST = 10,
    HOLIDAY_EVENT_CHEST = 11,
    _END = 12,
}

public interface IChestsRewards
{
    eChest pr_ChestType { get; }
    int pr_Arena { get; }

    /// <summary>Gives the contents to the player. To be called once; saving is the caller's.</summary>
    void SaveRewardToProfile();

    /// <summary>In the order in which they are shown.</summary>
    IChestsRewardSlot[] GetRewards();
}

public interface IChestsRewardSlot
{
    eChestsRewardType pr_RewardType { get; }

    /// <summary><see cref="eCard._END"/> for gold and gems.</summary>
    eCard pr_Card { get; }

    int pr_Count { get; }
}
