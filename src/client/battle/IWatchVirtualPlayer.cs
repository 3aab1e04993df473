using NetWork;

public interface IWatchVirtualPlayer
{
    IPlayer pr_Player { get; }
    void OnGotMessage(NetMessage message);
}
