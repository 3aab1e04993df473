public interface ITopNotificationsPanel
{
    SceneObject pr_Parent { get; }
    void ScrollToSocial();
}
