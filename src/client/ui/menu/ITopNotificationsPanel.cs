using Quillmark.Engine;

public interface ITopNotificationsPanel
{
    SceneObject pr_Parent { get; }
    void ScrollToSocial();
}
