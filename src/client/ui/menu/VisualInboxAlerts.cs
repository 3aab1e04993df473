/// <summary>Badge with the number of unread messages in the inbox, and of invitations that wait for an answer.</summary>
public sealed class VisualInboxAlerts : AlertBadge
{
    protected override void Subscribe()
    {
        if (InboxAlerts.Inst is { } alerts)
            Subscriptions.Add(() => alerts.ev_OnAlertsCountChanged += Refresh, () => alerts.ev_OnAlertsCountChanged -= Refresh);
    }

    protected override void Refresh() => Show(InboxAlerts.Inst?.pr_AlertsCount ?? 0);
}
