namespace Game
{
    /// <summary>An emote, and who sent it.</summary>
    public enum eSmileChat
    {
        PLAYER = 0,
        SMILE = 1,
    }

    /// <summary>The player at whom a watcher has thrown a firecracker.</summary>
    public enum eObserverFireCracker
    {
        PLAYER = 0,
    }
}

namespace NetWork
{
    public enum eGameFinderKey
    {
        STATE = 0,
    }

    /// <summary>What a room is to the connection that asked for it.</summary>
    public enum eGameRoomStateForConnections
    {
        ROOM_IS_BUSSY = 0,
        JOINED_TO_ROOM = 1,
        CAN_WATCH = 2,
    }

    /// <summary>How the owner of a room wants his battle.</summary>
    public enum eBattleInitKey
    {
        ORDER_CARD_INIT_PACKER = 0,
        REMOTE_CONFIG = 1,
        IS_TRAINING = 2,
        IS_CLAN_BATTLE = 3,
        IS_FRIEND_BATTLE = 4,
        HOLIDAY_EVENT = 5,
    }
}
