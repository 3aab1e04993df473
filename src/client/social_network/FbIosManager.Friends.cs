using System.Text.Json.Nodes;

partial class FbIosManager
{
    const string FRIENDS_IN_GAME = "/me/friends?fields=id,first_name,last_name,picture.type(square)&limit=1000";
    const string SMALL_AVATARS = "/me/friends?fields=id,picture.type(square)&limit=1000";
    const string FRIENDS_NOT_IN_GAME = "/me/invitable_friends?fields=id,first_name,last_name,picture.type(large)&limit=1000";

    bool m_IsFriendsListWhole;

    public bool IsFriendsListWhole() => m_IsFriendsListWhole;

    public void GetFriendsInGame(dGetFriendsInfo? clbk) => LoadFriends(FRIENDS_IN_GAME, clbk);
    public void GetFriendsNotInGame(dGetFriendsInfo? clbk) => LoadFriends(FRIENDS_NOT_IN_GAME, clbk);

    public void GetFriendsInGameSmallAvatars(dFriendsSmallAvatars? clbk) => LoadFriends(SMALL_AVATARS, clbk is null ? null : (friends, isError) =>
    {
        var avatars = isError ? null : new Dictionary<string, string>();
        foreach (var friend in friends ?? [])
            avatars![friend.GetId()] = friend.GetPicture();
        clbk(avatars, isError);
    });

    void LoadFriends(string path, dGetFriendsInfo? clbk)
    {
        if (!sdk.IsLoggedIn)
            clbk?.Invoke(null, true);
        else if (clbk is not null)
            new FBAdditionalFriends(sdk, (friends, isWhole) =>
            {
                if (path == FRIENDS_IN_GAME)
                    m_IsFriendsListWhole = isWhole;
                clbk(friends, friends is null);
            }).Load(path);
    }

    public void InviteFriend(dInviteFriend? clbk, string id, string msg) => Invite([id], msg, isInvited => clbk?.Invoke(id, isInvited));
    public void InviteFriends(dInviteFriends? clbk, string[] ids, string msg) => Invite(ids, msg, isInvited => clbk?.Invoke(isInvited));

    void Invite(string[] ids, string msg, Action<bool> done)
    {
        if (!sdk.IsLoggedIn)
        {
            done(false);
            return;
        }
        sdk.Request(new(msg, ids), result =>
        {
            var isInvited = IsSent(result);
            if (isInvited && GetError(result, out var json) is null)
                m_OnInviteFriends?.Invoke([.. (json!["to"] as JsonArray ?? []).Select(Write)]);
            done(isInvited);
        });
    }

    public void InviteFriends_all(dInviteFriends? clbk, string msg, bool takeFriendsPermission)
    {
        if (!sdk.IsLoggedIn)
            clbk?.Invoke(false);
        else if (takeFriendsPermission)
            InviteFriendsWithPermission(clbk, msg);
        else
            InviteEveryone(clbk, msg);
    }

    void InviteEveryone(dInviteFriends? clbk, string msg)
    {
        Trace("FB: Before invite friends");
        sdk.Request(new(msg, Filters: ["app_non_users"]), result =>
        {
            Trace("FB response: " + result.RawResult);
            var isInvited = IsSent(result);
            if (isInvited)
                Trace("FB : (1)");
            else if (GetError(result, out _) is { } error)
                Trace("FB error: " + error);
            clbk?.Invoke(isInvited);
        });
    }

    void InviteFriendsWithPermission(dInviteFriends? clbk, string msg)
    {
        if (Check("Is have friends permission: "))
            InviteEveryone(clbk, msg);
        else
            sdk.LogIn([FRIENDS_PERMISSION], _ =>
            {
                if (Check("Try to get friends permission: "))
                    InviteEveryone(clbk, msg);
                else
                    clbk?.Invoke(false);
            });

        bool Check(string what)
        {
            var isHeld = sdk.Permissions.Contains(FRIENDS_PERMISSION);
            Trace($"{what}{isHeld}, err={false}");
            return isHeld;
        }
    }

    public void OnUsersInvited_add(Action<string[]> onInvited) => m_OnInviteFriends += onInvited;
    public void OnUsersInvited_del(Action<string[]> onInvited) => m_OnInviteFriends -= onInvited;
}
