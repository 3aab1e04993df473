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
/// The game's connection to the backend. Most requests raise a network error if there is no connection. Their answers arrive in the
/// callbacks, in later frames.
/// </summary>
public interface INet : INet_forConfig, IPIOConnectionUtils
{
    void RegisterEndPoint(string endPointId);
    eNetworkState GetState();

    /// <summary>Ends the connection, if there is one, and opens a new one. The callback is called once, when the player's lobby room is ready.</summary>
    void ConnectOrReconnect(string userId, string authCode, dOnConnect? clbk);

    event Action<eNetworkState>? ev_OnChangeConnectionState;
    event dOnError? ev_OnError;
    void GenerateError(int errorNum, string errorDescription);

    /// <summary>Creates or joins a room. If the room no longer exists after a reconnect, it is created again.</summary>
    void CreateInfinityRoom(string roomId, string roomType, IRoomSearchData roomData, bool isVisible, ePingPongPriority ping, dOnCreateRoom? clbk);

    /// <summary>Creates or joins a room. If the room no longer exists after a reconnect, it is not created again.</summary>
    void CreateRoomOnce(string roomId, string roomType, IRoomSearchData roomData, bool isVisible, ePingPongPriority ping, dOnCreateRoom? clbk);

    void JoinRoom(string roomId, string roomType, ePingPongPriority ping, dOnJoinRoom? clbk);
    void ListRooms(string roomType, IRoomSearchData searchCriteria, int resultLimit, int resultOffset, dOnSearchRoom? clbk);

    void LoadOrCreateDataObject(string table, string key, bool isWritable, dOnLoadOrCreateDataObject? clbk);
    void CreateDataObject(string table, string key, IDataObject dataObject, bool isWritable, dOnCreateDataObject? clbk);
    void LoadDataObjects(string table, string[] key, bool isWritable, dOnLoadRangeDataObject? clbk);

    /// <summary>Loads objects in the order of an index.</summary>
    /// <param name="indexPath">Values of the index's first columns.</param>
    /// <param name="start">First value of the next column; null for no limit.</param>
    /// <param name="stop">Last value of the next column; null for no limit.</param>
    void LoadRangeDataObject(string table, string index, object[]? indexPath, object? start, object? stop, int limit, dOnLoadRangeDataObject? clbk);

    void DeleteDataObject(string table, string key, dOnDeleteDataObject? clbk);
    void DeleteDataObjects(string table, string[] keys, dOnDeleteDataObject? clbk);

    /// <summary>Saves the object, and retries after a failure.</summary>
    void SaveWithoutFail(IDataObject obj, Action? clbk);

    string GetConnectionUserId();
    string GetRevision();

    IRoomConnectInfo[] GetRoomsConnectInfo();
    IRoom[] GetRooms();
    string GetSysUdid();

    /// <summary>Creates a manager whose coroutines continue when the scene changes. They end when the game restarts or opens the error scene.</summary>
    ICoroutineManager CreateCoroutineManager();

    void LoadCloudState(dOnCloudStateLoadComplete? clbk);
}
