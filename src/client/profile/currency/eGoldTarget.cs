namespace Prof;

/// <summary>Where the player's gold comes from (INC), or what he spends it on (DEC). These names are reported to analytics.</summary>
public enum eGoldTarget
{
    INC_BATTLE_CHEST = 0,
    INC_DEATH_CHEST = 1,
    INC_FREE_CHEST = 2,
    INC_CLAN_CHEST = 3,
    INC_SHOP_CHEST = 4,
    INC_BATTLE_PACK_CHEST = 5,
    INC_SUNDAY_PACK_CHEST = 6,
    INC_GOLD_EXCHANGE = 7,
    INC_BATTLE = 8,
    INC_CLAN_DONAT = 9,
    INC_INVITE_FRIENDS = 10,
    INC_QUESTS = 11,
    INC_BATTLE_PACK = 12,
    INC_TOP_REWARD_CHEST = 13,
    INC_SELL_CARDS = 14,
    INC_INBOX_MESSAGE_CHEST = 15,
    INC_INBOX_MESSAGE = 16,
    INC_HOLIDAY_EVENT = 17,
    INC_HOLIDAY_PACK_CHEST = 18,
    INC_HOLIDAY_PACK = 19,
    DEC_BUY_CARDS = 20,
    DEC_UPGRADE_CARDS = 21,
    DEC_CREATE_CLAN = 22,
    DEC_BUY_SUNDAY_CHEST = 23,
    _END = 24,
}
