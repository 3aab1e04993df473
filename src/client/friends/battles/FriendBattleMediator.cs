using FriendBattleInvite;

public interface IFriendBattleMediator
{
    /// <summary>Without the player himself.</summary>
    int pr_OnlineUsersCount { get; }

    void StartInviteFriend(IRatingProfile friend);
    void StartBroadcastInvite();
    void CancelLastInviteFromMe();

    /// <summary>A friend is waiting for the player's answer.</summary>
    bool pr_IsIncommingDirectionInvitesExists { get; }
}

/// <summary>Brings invitations to friendly battles and the friends' page together.</summary>
public sealed class FriendBattleMediator : Component, IFriendBattleMediator
{
    static readonly SceneSlot<FriendBattleMediator> s_Slot = new();

    public FriendTabHeader m_FriendTabHeader = null!;
    public InviteFromFriendsTopPanelsManager m_InviteTopPanel = null!;
    public LeaderboardFriendsPanel m_LeaderboardFriendsPanel = null!;

    readonly Subscriptions m_Subscriptions = new();

    /// <summary>Challenges that the player has been told of.</summary>
    readonly HashSet<IInviteFromFriend> m_Announced = [];

    public static IFriendBattleMediator? Inst => s_Slot.Current;

    public int pr_OnlineUsersCount => CountOnlineFriends();
    public bool pr_IsIncommingDirectionInvitesExists => pr_IncommingDirectionInvite is not null;

    /// <summary>The player's own state is asked for too.</summary>
    public static int CountOnlineFriends() => GetUserOnlineService.Inst is { } service
        ? service.pr_OnlineUsersCount - (service.IsOnline(Profile.pr_UserId) ? 1 : 0) : 0;

    static IProfileWrite Profile => ProfileManager.Inst!.MyProf;
    static string pr_AvatarUrl => FBinitializer.GetInst()?.GetMyInfo()?.GetPictureSmall() ?? AvatarSlot.pr_Own;
    static IInviteFromFriend? pr_IncommingDirectionInvite => InviteManager.Inst is { pr_IsInit: true } manager
        ? Array.Find(manager.pr_LobbyIncomingInvites!.pr_Invites, static invite => invite.pr_InviteType == eInviteType.DIRECTION && IsFromFriend(invite)) : null;

    /// <summary>Anybody who knows the player's id can send him a challenge.</summary>
    static bool IsFromFriend(IInviteFromFriend invite) => Array.Exists(FriendsManager.Inst?.pr_Friends ?? [], friend => friend.pr_UserId == invite.pr_UserId);

    protected override void OnCreated()
    {
        if (!s_Slot.TryTake(this))
        {
            Assert.Check(false, "");
            Object.Destroy();
            return;
        }
    }

    protected override void OnStart()
    {
        ShowTab();
        if (InviteManager.Inst is not { pr_IsInit: true } manager)
            return;
        var incoming = manager.pr_LobbyIncomingInvites!;
        m_Subscriptions.Add(() => manager.ev_OnInviteStart += OnOutcommingInviteStart, () => manager.ev_OnInviteStart -= OnOutcommingInviteStart);
        m_Subscriptions.Add(() => manager.ev_OnInviteComplate += OnOutcommingInviteComplete, () => manager.ev_OnInviteComplate -= OnOutcommingInviteComplete);
        m_Subscriptions.Add(() => incoming.ev_OnInviteAdd += OnIncomminInviteStart, () => incoming.ev_OnInviteAdd -= OnIncomminInviteStart);
        m_Subscriptions.Add(() => incoming.ev_OnInviteRemove += OncommingInviteRemove, () => incoming.ev_OnInviteRemove -= OncommingInviteRemove);
        // Friends of the social network become known late.
        if (FriendsManager.Inst is { } friends)
            m_Subscriptions.Add(() => friends.ev_OnUpdateFriendList += AnnounceAll, () => friends.ev_OnUpdateFriendList -= AnnounceAll);
        AnnounceAll();
    }

    void AnnounceAll()
    {
        foreach (var invite in InviteManager.Inst!.pr_LobbyIncomingInvites!.pr_Invites)
            OnIncomminInviteStart(invite);
    }

    protected override void OnFrame() => m_InviteTopPanel.Announce();

    protected override void OnDestroyed()
    {
        m_Subscriptions.Clear();
        s_Slot.Release(this);
    }

    public void StartInviteFriend(IRatingProfile friend) =>
        InviteManager.Inst?.ToFriendInviteDirection(friend.pr_UserId, Profile.pr_User.pr_UserName, pr_AvatarUrl, Profile.pr_User.pr_UserArena.pr_Value);

    public void StartBroadcastInvite()
    {
        string[] friends = [.. (RatingsLoaderFBFriends.GetInst()?.GetLoadedData() ?? []).Select(static row => row.pr_UserId).Where(static id => id != Profile.pr_UserId)];
        InviteManager.Inst?.ToFriendInviteBroadcast(friends, Profile.pr_User.pr_UserName, pr_AvatarUrl, Profile.pr_User.pr_UserArena.pr_Value);
    }

    public void CancelLastInviteFromMe() => InviteManager.Inst?.pr_CurrentInviteToFriend?.Cancel();

    /// <summary>What the player himself waits for comes first: there he can call it off.</summary>
    void ShowTab()
    {
        var own = InviteManager.Inst?.pr_CurrentInviteToFriend;
        if (own is { pr_InviteType: eInviteType.BROADCAST })
            m_FriendTabHeader.ShowInviteAllFriendsTab();
        else if (own is not null && RatingsLoaderFBFriends.GetInst()?.GetProfileWithUserId(own.pr_UserIds[0]) is { } friend)
            m_FriendTabHeader.ShowIntiveOneFriendTab(friend);
        else if (own is null && pr_IncommingDirectionInvite is { } incoming)
            m_FriendTabHeader.ShowIncommingDirrectionInvite(incoming);
        else
            m_FriendTabHeader.ShowNormalTab();
    }

    void OnOutcommingInviteStart(IInviteToFriend invite)
    {
        Assert.Check(invite.pr_InviteType == eInviteType.BROADCAST || RatingsLoaderFBFriends.GetInst()?.GetProfileWithUserId(invite.pr_UserIds[0]) is not null,
            "FriendBattleMediator.OnOutcommingInviteStart: curUser == null");
        ShowTab();
    }

    void OnOutcommingInviteComplete(IInviteToFriend invite, eCompleteState state)
    {
        ShowTab();
        if (invite.pr_InviteType == eInviteType.DIRECTION)
        {
            if (state == eCompleteState.CANCELED_BY_OPPONENT)
                Tell("FRND_BTL_DECLINED");
            else if (state == eCompleteState.COMPLETE_OPPONENT_BUSY)
                Tell("FRND_BTL_CHALLENGE_PENDING");
        }
        if (state == eCompleteState.SUCCESS_DUEL_STARTED)
            FriendBattle.Join(invite.pr_BattleRoomName);
    }

    void OnIncomminInviteStart(IInviteFromFriend invite)
    {
        if (!IsFromFriend(invite) || !m_Announced.Add(invite))
            return;
        m_InviteTopPanel.ShowInvite(invite);
        if (invite.pr_InviteType == eInviteType.BROADCAST)
            m_LeaderboardFriendsPanel.PushBroadcastInvite(invite);
        else
            ShowTab();
    }

    void OncommingInviteRemove(IInviteFromFriend invite, eCompleteStateIncoming state)
    {
        if (!m_Announced.Remove(invite))
            return;
        m_InviteTopPanel.CancelInvite(invite);
        if (invite.pr_InviteType != eInviteType.DIRECTION)
            return;
        if (state != eCompleteStateIncoming.SUCCESS_DUEL_STARTED)
            Tell("FRND_BTL_CANCELED_2");
        ShowTab();
    }

    static void Tell(string textId) => TextHintsManager.Inst?.Create(0, textId, StringManager.GetInst().GetString(textId));
}
