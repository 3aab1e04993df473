/// <summary>Window that tells the player that he has not enough gems, with a button that leads to the shop.</summary>
public sealed partial class NoCrystalWindow : Component
{
    Action<bool>? m_Clbk;

    public static void CreateWindow(Action<bool> clbk) => Window.Create<NoCrystalWindow>(w => w.m_Clbk = clbk);

    public void OnGoToBankClick() => Complete(true);
    public void OnCloseClick() => Complete(false);

    void Complete(bool isGoToBank)
    {
        m_Clbk?.Invoke(isGoToBank);
        Get<Window>()!.CloseWindow();
    }
}
