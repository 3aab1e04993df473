using FriendBattleInvite;

/// <summary>Announces the newest challenge as soon as the player can look, unless he sees it already, and again while his friend waits.</summary>
public sealed class InviteFromFriendsTopPanelsManager : Component
{
    /// <summary>Seconds from one time to the next.</summary>
    const float PAUSE = 15;

    public SocialTab m_SocialTab = null!;

    readonly List<IInviteFromFriend> m_Invites = [];
    float m_Rest;

    public void ShowInvite(IInviteFromFriend invite)
    {
        m_Invites.Add(invite);
        m_Rest = 0;
    }

    public void CancelInvite(IInviteFromFriend invite) => m_Invites.Remove(invite);

    /// <summary>Called by the page, which works in the background too.</summary>
    public void Announce()
    {
        // Behind a window nobody reads it.
        if (m_Invites.Count == 0 || !InputLock.IsGestureEnabled() || !InputLock.IsGuiEnabled() || WindowManager.Inst?.IsBusy() == true)
            return;
        m_Rest -= Clock.FrameTime;
        if (m_Rest > 0)
            return;
        m_Rest = PAUSE;
        var invite = m_Invites[^1];
        // Nobody can decline what goes to all: once must do.
        m_Invites.RemoveAll(static known => known.pr_InviteType == eInviteType.BROADCAST);
        if (!m_SocialTab.pr_IsFriendsTabSelected || MainMenuHorizontalScroll.pr_CurrentScrollItem_ != MainMenuHorizontalScroll.eMainMenuItem.SOCIAL)
            InviteFromFriendTopPanel.Create(invite, m_SocialTab);
    }
}
