public interface IFriendsManager
{
    /// <param name="onComplete">Called when the link was shared, or could not be.</param>
    void SendDeepLinkInvite(Action? onComplete);

    void Init(IGetUserOnlineService onlineService);

    /// <param name="clbk">Called in any case; the friend stays when the backend keeps refusing.</param>
    void RemoveFriend(string userId, Action? clbk);

    /// <summary>Best first.</summary>
    IFriendUser[] pr_Friends { get; }

    /// <summary>Called while the player looks at them.</summary>
    void KeepFresh();

    /// <summary>Asks what a friend is called and looks like today.</summary>
    /// <param name="done">Called in any case.</param>
    void Refresh(string userId, Action done);

    event Action? ev_OnUpdateFriendList;

    /// <summary>The player opened his own invite link. Who subscribes first is also told of an earlier time.</summary>
    event Action? ev_OnIncorrectAddDeepLink;

    bool pr_IsInit { get; }
}
