public interface IFriendsManager
{
    void Init(IGetUserOnlineService onlineService);
}

/// <summary>The player's friends. There are none yet.</summary>
public sealed class FriendsManager : IFriendsManager
{
    public static IFriendsManager Inst { get; } = new FriendsManager();

    public void Init(IGetUserOnlineService onlineService) { }
}
