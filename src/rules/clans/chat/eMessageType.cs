namespace Clans;

/// <summary>The types of entries (blocks) in a clan's chat.</summary>
public enum eMessageType
{
    MESSAGE = 0,
    REQUEST_CARDS = 1,
    GIFT_CARDS = 2,
    PROMOTION = 3,
    LEFT = 4,
    KICK = 5,
    JOIN_REQUEST = 6,
    JOIN_REQUEST_CANCEL = 7,
    JOIN_REQUEST_RESULT = 8,
    JOIN = 9,
    CHIEF_MESSAGE = 10,
    FRIENDLY_BATTLE_CANCEL = 11,
    FRIENDLY_BATTLE_PROCESS = 12,
    FRIENDLY_BATTLE_REQUEST = 13,
    FRIENDLY_BATTLE_RESULT = 14,
    FRIENDLY_BATTLE_STARTING = 15,
    BATTLE_SHARE = 16,
    _END = 17,
}
