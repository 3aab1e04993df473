using NetWork;

/// <summary>A remote spectator of a battle that runs in this process.</summary>
public interface IWatchVirtualPlayer
{
    IPlayer pr_Player { get; }
    void OnGotMessage(NetMessage message);
}

/// <summary>Represents a remote spectator in a room of this process. Messages from this room to him are dropped, because he receives the battle through the watch room.</summary>
public sealed class WatchVirtualPlayer(string playerName) : IPlayer, IWatchVirtualPlayer
{
    public event Action<NetMessage, IPlayer>? ev_OnGotMessage;
    event Action? IPlayer.ev_OnGotPing { add { } remove { } }

    public IPlayer pr_Player => this;
    public void OnGotMessage(NetMessage message) => ev_OnGotMessage?.Invoke(message, this);

    public string GetName() => playerName;
    public string GetIpAddress() => "";
    public void SendMessage(NetMessage message) { }
    public void SendError(NetError error) { }
    public void SendErrorIncorrectBehaviour(string message) { }
}
