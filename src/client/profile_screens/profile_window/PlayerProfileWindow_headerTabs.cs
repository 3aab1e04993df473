/// <summary>The tabs of the profile window, which switch between the player's profile and his inbox.</summary>
public sealed class PlayerProfileWindow_headerTabs : Component
{
    public JXButtonSwitcher m_ProfileBtnSwitcher = null!;
    public JXButtonSwitcher m_InboxBtnSwitcher = null!;
    public JXButton m_ProfileBtn = null!;
    public JXButton m_ProfileUnactiveBtn = null!;
    public JXButton m_InboxBtn = null!;
    public JXButton m_InboxUnactiveBtn = null!;
    public SceneObject m_ProfileTab = null!;
    public SceneObject m_InboxTab = null!;

    public void OnProfileBtnClick() => Show(m_ProfileTab, m_ProfileBtn, m_InboxUnactiveBtn);
    public void OnInboxBtnClick() => Show(m_InboxTab, m_ProfileUnactiveBtn, m_InboxBtn);

    void Show(SceneObject tab, JXButton profileBtn, JXButton inboxBtn)
    {
        m_ProfileTab.Active = tab == m_ProfileTab;
        m_InboxTab.Active = tab == m_InboxTab;
        m_ProfileBtnSwitcher.EnableButton(profileBtn);
        m_InboxBtnSwitcher.EnableButton(inboxBtn);
    }
}
