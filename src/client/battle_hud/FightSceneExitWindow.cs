using Quillmark.Engine;

/// <summary>Asks whether the player wants to stop watching a battle.</summary>
public sealed partial class FightSceneExitWindow : Component
{
    public delegate void dOnCompleteWindow(bool isConfirm);

    dOnCompleteWindow? m_Clbk;
    bool m_IsConfirm;

    /// <summary>Calls back once the window is gone, true only after its confirm button.</summary>
    public static void CreateWindow(dOnCompleteWindow? clbk) => Window.Create<FightSceneExitWindow>(w => w.Init(clbk));

    public void Init(dOnCompleteWindow? clbk)
    {
        m_Clbk = clbk;
        Get<Window>()!.ev_OnWindowClose += OnWindowClose;
    }

    public void OnConfirmClick()
    {
        m_IsConfirm = true;
        Get<Window>()!.CloseWindow();
    }

    public void OnWindowClose() => m_Clbk?.Invoke(m_IsConfirm);
}
