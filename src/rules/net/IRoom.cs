namespace NetWork;

public delegate void dOnGotMessage(NetMessage netMessage);

/// <summary>The connection to one room, which may run on the backend or in this process, or may be the replay of a recording.</summary>
public interface IRoom
{
    /// <summary>Sends a message to the room. If the state is not CONNECTED, the message is lost.</summary>
    void Send(NetMessage msg);

    /// <summary>
    /// Raised for each message of the room. If the room runs on the backend, messages that arrive before the first handler is
    /// added are passed to this handler later.
    /// </summary>
    event dOnGotMessage? ev_OnGotMessage;

    eRoomState GetState();
    event Action<eRoomState>? ev_OnChangeRoomState;
    void Reconnect();
    void LogicalReconnect();
    void Dispose();
    string pr_RoomId { get; }
    bool pr_VirtualRoom { get; }
    IRoomConnectInfo pr_ConnectInfo { get; }
}
