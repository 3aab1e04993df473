namespace NetWork;

public enum eNetworkState
{
    NOT_INIT = 0,
    CONNECTING = 1,
    CONNECTED = 2,
    RECONNECTING = 3,
    ERROR = 4,
}
