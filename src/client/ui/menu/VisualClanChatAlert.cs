public sealed class VisualClanChatAlert : AlertBadge
{
    protected override void Listen(bool isOn)
    {
        if (ClanChatAlerts.Inst is not { } alerts)
            return;
        alerts.ev_OnAlertsCountChanged -= Refresh;
        if (isOn)
            alerts.ev_OnAlertsCountChanged += Refresh;
    }

    protected override void Refresh() => Show(ClanChatAlerts.Inst?.pr_AlertsCount ?? 0, ClanChatAlerts.Inst?.pr_IsAlertGreen ?? false);
}
