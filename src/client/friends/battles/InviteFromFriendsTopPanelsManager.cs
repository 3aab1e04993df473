using FriendBattleInvite;

/// <summary>Announces the newest challenge as soon as the player can look, unless he sees it already.</summary>
public sealed class InviteFromFriendsTopPanelsManager : Component
{
    public SocialTab m_SocialTab = null!;

    readonly List<IInviteFromFriend> m_Invites = [];

    public void ShowInvite(IInviteFromFriend invite) => m_Invites.Add(invite);
    public void CancelInvite(IInviteFromFriend invite) => m_Invites.Remove(invite);

    /// <summary>Called by the page, which works in the background too.</summary>
    public void Announce()
    {
        if (m_Invites.Count == 0 || !InputLock.IsGestureEnabled() || !InputLock.IsGuiEnabled())
            return;
        var invite = m_Invites[^1];
        m_Invites.Clear();
        if (!m_SocialTab.pr_IsFriendsTabSelected || MainMenuHorizontalScroll.pr_CurrentScrollItem_ != MainMenuHorizontalScroll.eMainMenuItem.SOCIAL)
            InviteFromFriendTopPanel.Create(invite.pr_InviteType == eInviteType.DIRECTION, invite.pr_UserName, m_SocialTab);
    }
}
