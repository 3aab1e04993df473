/// <summary>Messages from outside while the game is closed. There are none yet.</summary>
public static class PushNotifications
{
    public static bool IsInitComplete => false;

    /// <summary>Calls back once this device can be reached.</summary>
    public static void Init(Action? clbk) { }
}
