/// <summary>The search of a player without a clan: it begins with clans that would take him.</summary>
public sealed class ClanJoinTab : ClanSearchTab
{
    bool m_IsInSight;

    protected override void OnDisabled() => m_IsInSight = false;

    protected override void OnFrame()
    {
        base.OnFrame();
        var wasInSight = m_IsInSight;
        // Alone it is always in sight.
        m_IsInSight = MainMenuHorizontalScroll.pr_CurrentScrollItem_ is MainMenuHorizontalScroll.eMainMenuItem.SOCIAL or MainMenuHorizontalScroll.eMainMenuItem._END;
        // Somebody may have founded a clan meanwhile, or left one. What the player has searched for himself stays.
        if (m_IsInSight && !wasInSight && !m_SearchRequests.pr_IsRequestInProcess && (m_SearchRequests.pr_IsDefaultClans || m_SearchRequests.pr_Clans.Length == 0))
            m_SearchRequests.RequestDefaultClans();
    }
}
