using FriendBattleInvite;

/// <summary>Header of the friends' tab: the usual buttons, the player's own open challenge, or a challenge that he has received.</summary>
public sealed partial class FriendTabHeader : Component
{
    public SceneObject m_NormalTab = null!;
    public FriendTabHeader_waiting m_WaitingTab = null!;
    public FriendTabHeader_incommingDirectInvite m_IncommingDirectInvite = null!;

    public void ShowNormalTab() => Show(m_NormalTab);

    public void ShowIntiveOneFriendTab(IRatingProfile friend)
    {
        m_WaitingTab.Init(friend);
        Show(m_WaitingTab.Object);
    }

    public void ShowInviteAllFriendsTab()
    {
        m_WaitingTab.Init(null);
        Show(m_WaitingTab.Object);
    }

    public void ShowIncommingDirrectionInvite(IInviteFromFriend incommingInvite)
    {
        Show(m_IncommingDirectInvite.Object);
        m_IncommingDirectInvite.Init(incommingInvite);
    }

    public void HideAllTabs() => Show(null);

    void Show(SceneObject? tab)
    {
        if (tab?.Active != true)
            MainMenuPage.OnButtonsChange(this);
        foreach (var other in (SceneObject[])[m_NormalTab, m_WaitingTab.Object, m_IncommingDirectInvite.Object])
            if (other != tab)
                other.Active = false;
        if (tab is not null)
            tab.Active = true;
    }
}
