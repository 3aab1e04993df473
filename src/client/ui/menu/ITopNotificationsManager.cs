public interface ITopNotificationsManager
{
    void Push(ITopNotification topNotification);
    void TryRemove(ITopNotification topNotification);
    void AddPanel(ITopNotificationsPanel panel);
    void DelPanel(ITopNotificationsPanel panel);

    /// <summary>False where there is no social page.</summary>
    bool TryScrollToSocial();

    /// <summary>Where notifications are made; null where none can be shown.</summary>
    SceneObject? GetParent();
}
