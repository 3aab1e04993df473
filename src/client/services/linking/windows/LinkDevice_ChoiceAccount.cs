/// <summary>Asks the player which profile he wants to use on both of his devices: the one from this device, or the one from the other device.</summary>
public sealed class LinkDevice_ChoiceAccount : Component
{
    const string LOCK = "LinkDevice_ChoiceAccount";

    public static void CreateWindow() => Window.Create<LinkDevice_ChoiceAccount>();

    public void OnOldDeviceClick()
    {
        Get<Window>()!.CloseWindow();
        if (LinkCodeAccountBinder.Inst is not { } binder)
            return;
        var inputLock = LinkCodeAccountBinder.LockInput(LOCK);
        binder.Generate((isSuccess, container) =>
        {
            if (!inputLock.Release())
                return;
            if (isSuccess)
                LinkDevice_LinkCodeGenerate.CreateWindow(container);
            else
                LinkCodeAccountBinder.ShowTimeoutHint();
        });
    }

    public void OnNewDeviceClick()
    {
        LinkDevice_LinkCodeEnter.CreateWindow();
        Get<Window>()!.CloseWindow();
    }

    [Template("LinkDevice_ChoiceAccount")]
    static SceneObject Layout()
    {
        var self = LinkDeviceLayout.New<LinkDevice_ChoiceAccount>(960, "LINK_DEVICE_CHOICE_ACCOUNT");
        self.NewChoice("OldDevice", GameButton.eLook.BLUE, 1, "LINK_DEVICE_OLD", self.OnOldDeviceClick);
        self.NewChoice("NewDevice", GameButton.eLook.BLUE, 0, "LINK_DEVICE_NEW", self.OnNewDeviceClick);
        return self.Object;
    }
}
