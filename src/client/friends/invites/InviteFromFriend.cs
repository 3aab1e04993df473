namespace FriendBattleInvite;

/// <summary>How a friend's challenge to the player has ended.</summary>
public enum eCompleteStateIncoming
{
    CANCELED_BY_ME = 0,
    SUCCESS_DUEL_STARTED = 1,
    CANCELED_BY_OPPONENT = 2,

    /// <summary>The challenge is still open.</summary>
    _END = 3,
}

public delegate void dOnInviteFromFriendComplete(IInviteFromFriend invite, eCompleteStateIncoming state);

/// <summary>A friend's challenge to the player.</summary>
public interface IInviteFromFriend
{
    eInviteType pr_InviteType { get; }
    string pr_UserId { get; }
    int pr_Id { get; }
    string pr_UserName { get; }
    string pr_UserImageUrl { get; }
    int pr_BattleArena { get; }
    eCompleteStateIncoming pr_CompleteState { get; }
    event dOnInviteFromFriendComplete? evOnInviteFromFriendComplete;

    /// <summary>Declines the challenge. Has no effect on a challenge to several friends, which can only be left unanswered.</summary>
    void Cancel();

    /// <summary>Accepts the challenge. The room for the battle must already be open.</summary>
    void Apply(string battleRoomName);
}

/// <summary>The operations on a received challenge that only <see cref="LobbyIncomingInvites"/> uses.</summary>
public interface IInviteFromFriend_internal
{
    event InviteFromFriend.dOnComplete? ev_OnComplete;
    void SetComplete(eCompleteStateIncoming state);
}

/// <inheritdoc cref="IInviteFromFriend"/>
public sealed class InviteFromFriend(eInviteType inviteType, string userId, int id, string userName, string userImageUrl, int userBattleArena) : IInviteFromFriend, IInviteFromFriend_internal
{
    /// <summary>The player's answer to a friend's challenge.</summary>
    public enum eComplete
    {
        CANCEL = 0,
        APPLY = 1,
    }

    public delegate void dOnComplete(IInviteFromFriend invite, eComplete complete, string battleRoomName);

    dOnComplete? m_OnComplete;

    public eInviteType pr_InviteType => inviteType;
    public string pr_UserId => userId;
    public int pr_Id => id;

    /// <summary>The friend's name from the friend list. The name in the challenge is used only until the friend's data is loaded.</summary>
    public string pr_UserName => Array.Find(FriendsManager.Inst?.pr_Friends ?? [], friend => friend.pr_UserId == userId)?.pr_UserName is { Length: > 0 } known ? known : userName;

    public string pr_UserImageUrl => userImageUrl;
    public int pr_BattleArena => userBattleArena;
    public eCompleteStateIncoming pr_CompleteState { get; private set; } = eCompleteStateIncoming._END;
    public event dOnInviteFromFriendComplete? evOnInviteFromFriendComplete;

    event dOnComplete? IInviteFromFriend_internal.ev_OnComplete
    {
        add => m_OnComplete += value;
        remove => m_OnComplete -= value;
    }

    bool IsOpen => pr_CompleteState == eCompleteStateIncoming._END;

    public void Cancel()
    {
        if (IsOpen && inviteType == eInviteType.DIRECTION)
            m_OnComplete?.Invoke(this, eComplete.CANCEL, "");
    }

    public void Apply(string battleRoomName)
    {
        if (IsOpen)
            m_OnComplete?.Invoke(this, eComplete.APPLY, battleRoomName);
    }

    void IInviteFromFriend_internal.SetComplete(eCompleteStateIncoming state)
    {
        // An accepted challenge can still end as cancelled, if the friend had cancelled it before the acceptance arrived.
        if (!IsOpen && (pr_CompleteState, state) != (eCompleteStateIncoming.SUCCESS_DUEL_STARTED, eCompleteStateIncoming.CANCELED_BY_OPPONENT))
            return;
        pr_CompleteState = state;
        evOnInviteFromFriendComplete?.Invoke(this, state);
    }
}
