namespace NetWork;

public delegate void dOnConnect();
public delegate void dOnCreateRoom(IRoom room);
public delegate void dOnJoinRoom(bool isError_roomNoExist, IRoom? room);
public delegate void dOnSearchRoom(IRoomInfo[] rooms);
public delegate void dOnLoadOrCreateDataObject(IDataObject obj);
public delegate void dOnCreateDataObject(IDataObject obj);
public delegate void dOnLoadRangeDataObject(IDataObject?[]? objects);
public delegate void dOnDeleteDataObject();

/// <summary>
/// The game's one way to the backend. Members that need a connection raise a network error when there is none; answers
/// come through the callbacks, on later frames.
/// </summary>
public interface INet : INet_forConfig, IPIOConnectionUtils
{
    void RegisterEndPoint(string endPointId);
    eNetworkState GetState();

    /// <summary>Drops the connection and starts a new one; the callback runs once, when its lobby room is ready.</summary>
    void ConnectOrReconnect(string userId, string authCode, dOnConnect? clbk);

    event Action<eNetworkState>? ev_OnChangeConnectionState;
    event dOnError? ev_OnError;
    void GenerateError(int errorNum, string errorDescription);

    /// <summary>A room that is made again when it is lost.</summary>
    void CreateInfinityRoom(string roomId, string roomType, IRoomSearchData roomData, bool isVisible, ePingPongPriority ping, dOnCreateRoom? clbk);

    /// <summary>A room that is only joined again when the link is lost.</summary>
    void CreateRoomOnce(string roomId, string roomType, IRoomSearchData roomData, bool isVisible, ePingPongPriority ping, dOnCreateRoom? clbk);

    void JoinRoom(string roomId, string roomType, ePingPongPriority ping, dOnJoinRoom? clbk);
    void ListRooms(string roomType, IRoomSearchData searchCriteria, int resultLimit, int resultOffset, dOnSearchRoom? clbk);

    void LoadOrCreateDataObject(string table, string key, bool isWritable, dOnLoadOrCreateDataObject? clbk);
    void CreateDataObject(string table, string key, IDataObject dataObject, bool isWritable, dOnCreateDataObject? clbk);
    void LoadDataObjects(string table, string[] key, bool isWritable, dOnLoadRangeDataObject? clbk);

    /// <summary>The path fixes the first columns of the index, start and stop bound the next one; both are inclusive, null is open.</summary>
    void LoadRangeDataObject(string table, string index, object[]? indexPath, object? start, object? stop, int limit, dOnLoadRangeDataObject? clbk);

    void DeleteDataObject(string table, string key, dOnDeleteDataObject? clbk);
    void DeleteDataObjects(string table, string[] keys, dOnDeleteDataObject? clbk);

    /// <summary>Saves until the object is stored.</summary>
    void SaveWithoutFail(IDataObject obj, Action? clbk);

    string GetConnectionUserId();
    string GetRevision();

    IRoomConnectInfo[] GetRoomsConnectInfo();
    IRoom[] GetRooms();
    string GetSysUdid();

    /// <summary>Runs stepped tasks that outlive the current scene.</summary>
    ICoroutineManager CreateCoroutineManager();

    void LoadCloudState(dOnCloudStateLoadComplete? clbk);
}
