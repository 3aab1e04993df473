public sealed class VisualInboxAlerts : AlertBadge
{
    protected override void Listen(bool isOn)
    {
        if (InboxAlerts.Inst is not { } alerts)
            return;
        alerts.ev_OnAlertsCountChanged -= Refresh;
        if (isOn)
            alerts.ev_OnAlertsCountChanged += Refresh;
    }

    protected override void Refresh() => Show(InboxAlerts.Inst?.pr_AlertsCount ?? 0);
}
