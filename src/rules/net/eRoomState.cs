namespace NetWork;

public enum eRoomState
{
    CONNECTED = 0,
    RECONNECTING = 1,
    /// <summary>The connection is kept, but silent or doubtful; both sides are asked whether they still agree.</summary>
    LOGICAL_RECONNECTING = 2,
    /// <summary>The room no longer exists or was made anew.</summary>
    DISPOSED_WORK_COMPLETE = 3,
    DISPOSED = 4,
}

public enum ePingPongPriority
{
    HIGH = 0,
    LOW = 1,
}
