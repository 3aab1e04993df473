using FriendBattleInvite;

/// <summary>
/// Shows a notification in the menu about the newest challenge from a friend, unless the friends' tab is open. If the friend has challenged
/// only this player, the notification is repeated until the challenge ends.
/// </summary>
public sealed class InviteFromFriendsTopPanelsManager : Component
{
    /// <summary>Seconds between two notifications.</summary>
    const float SECONDS_BETWEEN_NOTIFICATIONS = 15;

    public SocialTab m_SocialTab = null!;

    readonly List<IInviteFromFriend> m_Invites = [];
    float m_SecondsToNext;

    public void ShowInvite(IInviteFromFriend invite)
    {
        m_Invites.Add(invite);
        m_SecondsToNext = 0;
    }

    public void CancelInvite(IInviteFromFriend invite) => m_Invites.Remove(invite);

    /// <summary>Shows the next notification when its time has come. Called in each frame, also while another tab or page is visible.</summary>
    public void Announce()
    {
        // Nothing is announced while a window is open, because it would cover the notification.
        if (m_Invites.Count == 0 || !InputLock.IsGestureEnabled() || !InputLock.IsGuiEnabled() || WindowManager.Inst?.IsBusy() == true)
            return;
        m_SecondsToNext -= Clock.FrameTime;
        if (m_SecondsToNext > 0)
            return;
        m_SecondsToNext = SECONDS_BETWEEN_NOTIFICATIONS;
        var invite = m_Invites[^1];
        // A challenge to all friends is announced at most once, because the player can't decline it.
        m_Invites.RemoveAll(static known => known.pr_InviteType == eInviteType.BROADCAST);
        if (!m_SocialTab.pr_IsFriendsTabSelected || MainMenuHorizontalScroll.pr_CurrentScrollItem_ != MainMenuHorizontalScroll.eMainMenuItem.SOCIAL)
            InviteFromFriendTopPanel.Create(invite, m_SocialTab);
    }
}
