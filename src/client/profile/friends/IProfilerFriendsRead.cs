using Clans;

namespace Prof;

/// <summary>A friend as last seen.</summary>
public interface IInternalFriend
{
    string pr_UserId { get; }
    IClanHeaderInfo? pr_Clan { get; }
    string pr_UserName { get; }
    int pr_Rating { get; }
    string pr_FbId { get; }
    void UpdateUserDataClan(string userName, int rating, string fbId, IClanHeaderInfo? clan);
    event Action? ev_OnUpdateData;
}

public interface IProfilerFriendsRead
{
    IInternalFriend[] pr_Friends { get; }
    IInternalFriend? GetFriend(string userId);
    bool IsFriendExist(string userId);
    event Action? ev_OnUpdateFriendList;
}

public interface IProfilerFriendsWrite : IProfilerFriendsRead
{
    IInternalFriend AddFriend(string userId, string userName, int rating, string fbId, IClanHeader? clan);
    bool RemoveFriend(string userId);
}
