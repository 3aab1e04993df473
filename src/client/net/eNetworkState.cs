namespace NetWork;

/// <summary>State of the game's connection to the backend.</summary>
public enum eNetworkState
{
    NOT_INIT = 0,
    CONNECTING = 1,
    CONNECTED = 2,
    RECONNECTING = 3,
    ERROR = 4,
}
