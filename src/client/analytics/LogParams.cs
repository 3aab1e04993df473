using NetWork;

/// <summary>The named parameters of an entry in <see cref="ILogging"/>.</summary>
public sealed class LogParams
{
    readonly Dictionary<string, string> m_Params = [];

    public LogParams() { }
    public LogParams(string key, string value) => Push(key, value);

    public LogParams(IRoom? room)
    {
        Push("room", room?.pr_RoomId ?? "null");
        if (room is not null)
            Push("isvirtual", room.pr_VirtualRoom.ToString());
    }

    public IReadOnlyDictionary<string, string> pr_Dict => m_Params;

    public void Push(string key, string value) => m_Params[key] = value;
}
