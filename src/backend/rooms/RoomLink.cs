using System.Security.Cryptography;
using Quillmark.Documents;

namespace Quillmark.Backend;

/// <summary>
/// One connection to a room. Everything the room sends after the greeting is counted, so that the client sees a loss;
/// nothing leaves before the client has confirmed the greeting.
/// </summary>
sealed class RoomLink(Connection connection, uint number, HostedRoom room, IReadOnlyDictionary<string, string> joinData)
{
    const int MaxMessage = 256 << 10;
    const int MessagesPerSecond = 50, Burst = 200, MaxFaults = 20;

    readonly List<byte[]> m_Held = [];

    /// <summary>Made once by each room object of a client.</summary>
    public string? ClientId { get; } = joinData.GetValueOrDefault("conn");

    uint m_Counter = BitConverter.ToUInt32(RandomNumberGenerator.GetBytes(4));
    bool m_IsGreeted, m_IsConfirmed;
    double m_Allowance = Burst;
    TimeSpan m_LastMessage;
    readonly Queue<TimeSpan> m_Faults = new();

    public Connection Connection => connection;
    public Account Account { get; } = connection.Account!;
    public RoomPlayer? Player { get; set; }

    /// <summary>Whether the same running game has come back, not a second one of the same user.</summary>
    public bool IsReturnOf(RoomLink old) => old.Connection == connection
        || old.Account.Udid == Account.Udid && old.ClientId == ClientId;

    public void Receive(string type, DocumentValue[] args, int size)
    {
        if (!IsWithinLimits(size))
        {
            OnFault("too many or too large messages");
            return;
        }
        switch (type)
        {
            case "h" when !m_IsGreeted:
                m_IsGreeted = true;
                connection.SendToRoom(number, "h", m_Counter, room.CreateTime);
                room.OnGreeted(this);
                break;
            case "c" when m_IsGreeted && !m_IsConfirmed:
                m_IsConfirmed = true;
                foreach (var package in m_Held)
                    SendPackage(package);
                m_Held.Clear();
                room.OnConfirmed(this);
                break;
            case "ping" when m_IsConfirmed:
                connection.SendToRoom(number, "pong", ++m_Counter);
                Player?.OnPing();
                break;
            case "lc" when m_IsConfirmed && args is [var id] && id.TryGet(out int value):
                connection.SendToRoom(number, "lc", ++m_Counter, value);
                room.OnResumed(this);
                break;
            case "m" when m_IsConfirmed && args is [var package] && package.TryGet(out byte[] bytes):
                room.OnPackage(this, bytes);
                break;
            default:
                OnFault("an unknown or misplaced message");
                break;
        }
    }

    bool IsWithinLimits(int size)
    {
        var now = room.Host.Loop.Now;
        m_Allowance = Math.Min(Burst, m_Allowance + (now - m_LastMessage).TotalSeconds * MessagesPerSecond) - 1;
        m_LastMessage = now;
        if (m_Allowance >= 0 && size <= MaxMessage)
            return true;
        m_Allowance = Math.Max(0, m_Allowance);
        return false;
    }

    /// <summary>His next message is an answer to what others do.</summary>
    public void Excuse() => m_Allowance++;

    /// <summary>Drops the message; a client that goes on like this is sent away.</summary>
    public void OnFault(string what)
    {
        room.Host.Log.Warn($"message dropped: {what}", Account.UserId, room.Id);
        var now = room.Host.Loop.Now;
        m_Faults.Enqueue(now);
        while (m_Faults.Peek() < now - TimeSpan.FromMinutes(1))
            m_Faults.Dequeue();
        if (m_Faults.Count < MaxFaults)
            return;
        Send(null, new NetWork.NetError(NetWork.eNetworkError.INCORRECT_BEHAVIOUR_OR_ASSERT, "", 0));
        Close();
    }

    public void Send(NetMessage? message, NetWork.NetError? error = null)
    {
        var package = room.Host.Pack(message, error);
        if (m_IsConfirmed)
            SendPackage(package);
        else
            m_Held.Add(package);
    }

    void SendPackage(byte[] package) => connection.SendToRoom(number, "m", ++m_Counter, package);

    /// <summary>The user learns of it in his lobby and loses the other rooms.</summary>
    public void OnBan()
    {
        Send(null, new NetWork.NetError(NetWork.eNetworkError.USER_HAS_BANNED, "", 0));
        if (room.Id != Account.UserId)
            Close();
    }

    public void Close()
    {
        connection.CloseRoom(number);
        OnClosed();
    }

    public void OnClosed() => room.OnClosed(this);
    public void OnLogout() => room.OnLogout(this);
}
