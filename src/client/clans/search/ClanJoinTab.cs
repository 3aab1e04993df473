using System.Collections;

/// <summary>The search of a player without a clan: it begins with clans that would take him.</summary>
public sealed class ClanJoinTab : ClanSearchTab
{
    protected override void OnEnabled()
    {
        // Where there was none, somebody may have founded one meanwhile.
        if (m_SearchRequests is { pr_IsRequestInProcess: false, pr_Clans: [] })
            Run(RequestDefaultClans_coroutine());
    }

    IEnumerator RequestDefaultClans_coroutine()
    {
        yield return null;
        m_SearchRequests.RequestDefaultClans();
    }
}
