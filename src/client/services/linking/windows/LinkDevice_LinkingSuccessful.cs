/// <summary>Tells the player that this device now uses the other device's profile. The game restarts when the window is closed.</summary>
public sealed class LinkDevice_LinkingSuccessful : Component
{
    Action? m_Clbk;

    public static void CreateWindow(Action clbk) => Window.Create<LinkDevice_LinkingSuccessful>(w => w.Init(clbk));

    public void Init(Action clbk)
    {
        m_Clbk = clbk;
        Get<Window>()!.ev_OnWindowClose += () => m_Clbk?.Invoke();
    }

    [Template("LinkDevice_LinkingSuccessful")]
    static SceneObject Layout()
    {
        var self = LinkDeviceLayout.New<LinkDevice_LinkingSuccessful>(830, "LINK_DEVICE_SUCCESS", "tick");
        self.NewChoice("Ok", GameButton.eLook.GREEN, 0, "LINK_DEVICE_START", () => self.Get<Window>()!.CloseWindow());
        return self.Object;
    }
}
