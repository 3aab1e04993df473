public interface IInboxAlerts
{
    int pr_AlertsCount { get; }
    event Action? ev_OnAlertsCountChanged;
}

/// <summary>Counts unread letters. Nobody writes yet.</summary>
public sealed class InboxAlerts : IInboxAlerts
{
    public static IInboxAlerts? Inst { get; } = new InboxAlerts();

    public int pr_AlertsCount => 0;
    public event Action? ev_OnAlertsCountChanged { add { } remove { } }
}
