namespace Prof;

/// <summary>Where the player's gems come from (INC), or what he spends them on (DEC). These names are reported to analytics.</summary>
public enum eCrystalTarget
{
    INC_BATTLE_CHEST = 0,
    INC_DEATH_CHEST = 1,
    INC_FREE_CHEST = 2,
    INC_CLAN_CHEST = 3,
    INC_SHOP_CHEST = 4,
    INC_BATTLE_PACK_CHEST = 5,
    INC_SUNDAY_PACK_CHEST = 6,
    INC_BUY_SHOP = 7,
    INC_BUY_BATTLE_PACK = 8,
    INC_QUESTS = 9,
    INC_TOP_REWARD_CHEST = 10,
    INC_INBOX_MESSAGE_CHEST = 11,
    INC_INBOX_MESSAGE = 12,
    INC_HOLIDAY_PACK_CHEST = 13,
    INC_BUY_HOLIDAY_PACK = 14,
    INC_COMPUTERBUILD = 15,
    DEC_GOLD_EXCHANGE = 16,
    DEC_BUY_CHEST = 17,
    DEC_AXELERATE_CHEST = 18,
    _END = 19,
}
