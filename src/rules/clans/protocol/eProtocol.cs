namespace Clans;

/// <summary>The types of messages between a player and the room of a clan: requests and answers.</summary>
public enum eProtocol
{
    REQ_SYNC = 0,
    REQ_SEND = 1,
    REQ_JOIN = 2,
    REQ_LEFT = 3,
    REQ_PROMOUTE = 4,
    REQ_KICK = 5,
    REQ_CARD = 6,
    REQ_GIFT = 7,
    REQ_JOIN_RESULT = 8,
    REQ_INVITE = 9,
    REQ_JOIN_CANCEL = 10,
    REQ_RATING = 11,
    REQ_MODIFY_HEADER = 12,
    REQ_MODIFY_USER = 13,
    REQ_FRIENDLY_BATTLE_REQUEST = 14,
    REQ_FRIENDLY_BATTLE_APPLY = 15,
    REQ_FRIENDLY_BATTLE_CANCEL = 16,
    REQ_FRIENDLY_BATTLE_TO_PROCESS = 17,
    REQ_FRIENDLY_BATTLE_TO_RESULT = 18,
    REQ_FRIENDLY_BATTLE_BATTLE_ROOM = 19,
    REQ_FRIENDLY_BATTLE_INC_VIEWS = 20,
    REQ_FRIENDLY_BATTLE_WATCHER = 21,
    REQ_BATTLE_SHARE = 22,
    REQ_BATTLE_SHARE_INC_VIEWS = 23,
    ANS_SYNC = 24,
    ANS_JOIN = 25,
    ANS_JOIN_CANCEL = 26,
    ANS_BATTLE_SHARE = 27,
}
