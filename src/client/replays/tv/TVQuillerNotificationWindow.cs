/// <summary>Tells the player that one of his battles is on the replay TV.</summary>
public sealed partial class TVQuillerNotificationWindow : Component
{
    public delegate void dOnCompleteWindow(bool isWatch);

    dOnCompleteWindow? m_Clbk;
    bool m_IsWatchClick;

    /// <param name="clbk">Called when the window closes, with true if the player wants to watch the battle.</param>
    public static void CreateWindow(dOnCompleteWindow? clbk) => Window.Create<TVQuillerNotificationWindow>(w => w.Init(clbk));

    public void Init(dOnCompleteWindow? clbk)
    {
        m_Clbk = clbk;
        Get<Window>()!.ev_OnWindowClose += () => m_Clbk?.Invoke(m_IsWatchClick);
    }

    public void OnWatchClick()
    {
        m_IsWatchClick = true;
        Get<Window>()!.CloseWindow();
    }
}
