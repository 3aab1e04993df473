public interface IClanChatAlerts
{
    int pr_AlertsCount { get; }

    /// <summary>Nothing is new but that the player may ask for a card.</summary>
    bool pr_IsAlertGreen { get; }

    event Action? ev_OnAlertsCountChanged;
}

/// <summary>Counts what is new in the clan's chat. There is no chat yet.</summary>
public sealed class ClanChatAlerts : IClanChatAlerts
{
    public static IClanChatAlerts? Inst { get; } = new ClanChatAlerts();

    public int pr_AlertsCount => 0;
    public bool pr_IsAlertGreen => false;
    public event Action? ev_OnAlertsCountChanged { add { } remove { } }
}
