namespace NetWork;

/// <summary>One participant as a room sees it: a user's connection or a bot.</summary>
public interface IPlayer
{
    void SendError(NetError error);
    void SendErrorIncorrectBehaviour(string message);
    void SendMessage(NetMessage message);
    event Action<NetMessage, IPlayer>? ev_OnGotMessage;
    event Action? ev_OnGotPing;
    string GetName();
    string GetIpAddress();
}
