/// <summary>Badge on the tab of the social page. Counts challenges from friends and new entries of the clan chat, plus one if the player can ask his clan for a card.</summary>
public sealed class VisualClanChatAlert : AlertBadge
{
    int m_Challenges;

    protected override void Subscribe()
    {
        if (ClanChatAlerts.Inst is { } alerts)
            Subscriptions.Add(() => alerts.ev_OnAlertsCountChanged += Refresh, () => alerts.ev_OnAlertsCountChanged -= Refresh);
    }

    protected override void Refresh()
    {
        m_Challenges = FriendBattleMediator.pr_ChallengesCount;
        Show(m_Challenges + (ClanChatAlerts.Inst?.pr_AlertsCount ?? 0), m_Challenges == 0 && ClanChatAlerts.Inst?.pr_IsAlertGreen == true);
    }

    protected override void OnFrame()
    {
        if (m_Challenges != FriendBattleMediator.pr_ChallengesCount)
            Refresh();
    }
}
