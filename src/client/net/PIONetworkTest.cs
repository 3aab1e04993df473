namespace NetWork;

/// <summary>Panel with buttons that call functions of the network. For developers.</summary>
public sealed class PIONetworkTest : DebugPanel
{
    const string USER_ID = "utesttesttest";
    const string USER_ID_2 = "utesttesttwo2";
    const string TEST_ROOM = "test_room_id";
    const string TEST_ROOM_TYPE = "test_room";
    const string AUTH_CODE = "no code";

    IDataObject? m_UserData;

    static INet Network => Net.GetInst()!;

    protected override void OnStart()
    {
        Network.ev_OnChangeConnectionState += state => WriteToLog("ChangeState: " + state);
        Network.ev_OnError += error => WriteToLog("Error: " + error);
    }

    public void WriteToLog(string data) => Log.Info(data);

    protected override void OnPanel()
    {
        Label("Current state: " + Network.GetState());
        Space(20);
        if (Button("Connect"))
            Network.ConnectOrReconnect(USER_ID, AUTH_CODE, () => WriteToLog("Connect 1 success"));
        if (Button("Connect 2"))
            Network.ConnectOrReconnect(USER_ID_2, AUTH_CODE, () => WriteToLog("Connect 2 success"));
        Space(20);
        if (Button("Load user data"))
            Network.LoadDataObject(Tables.PLAYER_OBJECTS, USER_ID, true, (isError_dataNoExist, obj) =>
            {
                WriteToLog("isError = " + isError_dataNoExist);
                m_UserData = obj;
            });
        if (Button("Create or Load user data"))
            Network.LoadOrCreateDataObject(Tables.PLAYER_OBJECTS, USER_ID, true, obj =>
            {
                WriteToLog("Is obj exist: " + (obj is not null));
                m_UserData = obj;
            });
        Space(20);
        if (Button("Change and save user data") && m_UserData is { } data)
        {
            data.Add("test_val", data.Get("test_val", 1) + 1);
            Network.SaveWithoutFail(data, () => WriteToLog("User data saved success"));
        }
        Space(20);
        if (Button("Join to room"))
            Network.JoinRoom(TEST_ROOM, "test_type", ePingPongPriority.HIGH, (isError_roomNoExist, _) => WriteToLog("isError_roomNoExist = " + isError_roomNoExist));
        if (Button("Create room once"))
            Network.CreateRoomOnce(TEST_ROOM, TEST_ROOM_TYPE, new RoomSearchData(), false, ePingPongPriority.HIGH, Follow);
        if (Button("Create room infinity"))
            Network.CreateInfinityRoom(TEST_ROOM, TEST_ROOM_TYPE, new RoomSearchData(), false, ePingPongPriority.HIGH, Follow);
        if (Button("Generate error"))
            Network.GenerateError(1, "test error");
    }

    void Follow(IRoom room) => room.ev_OnChangeRoomState += state => WriteToLog("Room state: " + state);
}
