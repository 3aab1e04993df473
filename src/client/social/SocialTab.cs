using Quillmark.Engine;

/// <summary>The three parts of the social page.</summary>
public sealed partial class SocialTab : Component
{
    public JXButtonSwitcher[] m_Switchers = [];
    public SceneObject[] m_Tabs = [];

    /// <summary>Instead of the first part for a member of a clan.</summary>
    public SceneObject m_ClanChat = null!;

    int m_ActiveState;

    public bool pr_IsFriendsTabSelected => m_ActiveState == 2;

    public void OnTab1Click() => UpdateState(0);
    public void OnTab2Click() => UpdateState(1);
    public void OnTab3Click() => UpdateState(2);

    public void UpdateState(int tabIndex)
    {
        m_ActiveState = tabIndex is 0 or 1 ? tabIndex : 2;
        var isInClan = ClansManager.Inst.pr_ClanDynamic is not null;
        m_ClanChat.Active = m_ActiveState == 0 && isInClan;
        for (var i = 0; i < m_Tabs.Length; i++)
        {
            m_Tabs[i].Active = i == m_ActiveState && !(i == 0 && isInClan);
            // The look of the chosen one first, then that of the others.
            m_Switchers[i].EnableButton(m_Switchers[i].m_Buttons![i == m_ActiveState ? 0 : 1]!);
        }
    }

    protected override void OnCreated()
    {
        ClansManager.Inst.ev_OnJoinedToClan += OnChangeClan;
        ClansManager.Inst.ev_OnLeaveClan += OnLeaveClan;
        OnChangeClan();
    }

    protected override void OnDestroyed()
    {
        ClansManager.Inst.ev_OnJoinedToClan -= OnChangeClan;
        ClansManager.Inst.ev_OnLeaveClan -= OnLeaveClan;
    }

    void OnChangeClan() => UpdateState(m_ActiveState);
    void OnLeaveClan(bool isKickOffFromClan) => OnChangeClan();
}
