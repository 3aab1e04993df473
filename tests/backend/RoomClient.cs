namespace Quillmark.Tests.Backend;

/// <summary>A minimal client in a room, which records the messages and errors that it receives.</summary>
sealed class RoomClient
{
    /// <summary>Empty room data, or empty join data.</summary>
    public static readonly Dictionary<string, string> NoData = [];

    readonly MessagesManager m_Packages = new();
    readonly IRoomConnection m_Connection;
    uint m_Counter;

    public readonly List<NetMessage> Messages = [];
    public readonly List<string> Types = [];
    public readonly List<NetError> Errors = [];
    public long CreateTime;
    public int Disconnects;

    public RoomClient(IRoomConnection connection)
    {
        m_Connection = connection;
        connection.Message += OnMessage;
        connection.Disconnected += () => Disconnects++;
        connection.Send("h");
    }

    void OnMessage(string type, DocumentValue[] args)
    {
        Expect.Equal(0, Disconnects);
        Types.Add(type);
        Expect.True(args[0].TryGet(out uint counter));
        if (type == "h")
        {
            m_Counter = counter;
            Expect.True(args[1].TryGet(out CreateTime));
            m_Connection.Send("c");
            return;
        }
        Expect.Equal(++m_Counter, counter);
        if (type != "m")
            return;
        NetMessage? user = null, system = null;
        Expect.True(args[1].TryGet(out byte[] package));
        m_Packages.TryGetMessage(package, ref user, ref system);
        if (user is not null)
            Messages.Add(user);
        if (system?.To<eSystemMessageKey>().GetNetMessage(eSystemMessageKey.ERROR) is { } error)
            Errors.Add(new NetError(error));
    }

    public void Send(NetMessage message) => m_Connection.Send("m", m_Packages.GeneratePackage(message, null));
    public void SendRaw(string type, params DocumentValue[] args) => m_Connection.Send(type, args);
    public void Disconnect() => m_Connection.Disconnect();
}
