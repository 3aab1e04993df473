public interface IConcreteNotifications
{
    /// <summary>Plans all reminders anew.</summary>
    void NotificationsInLoading();
}

/// <summary>Reminders while the game is closed. There are none yet.</summary>
public sealed class ConcreteNotifications : IConcreteNotifications
{
    public static IConcreteNotifications Inst { get; } = new ConcreteNotifications();

    public static void Init() { }
    public void NotificationsInLoading() { }
}
