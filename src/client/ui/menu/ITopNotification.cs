public interface ITopNotification
{
    bool pr_IsComplete { get; }
    void Show(SceneObject parent);
}
