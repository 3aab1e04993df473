/// <summary>What awaits who comes from a battle: the list that a recorded one was in, and why one broke off.</summary>
public sealed class MainMenuReturn : Component
{
    static Action? m_Open;
    static string m_TextId = "";

    public static void ComeBackTo(Action open) => m_Open = open;

    /// <summary>Told when the menu is there and nothing flies any more.</summary>
    public static void TellLater(string textId) => m_TextId = textId;

    protected override void OnStart()
    {
        var open = m_Open;
        m_Open = null;
        open?.Invoke();
    }

    protected override void OnFrame()
    {
        if (m_TextId.Length == 0 || !UnaskedWindows.IsTurn(eUnasked.BATTLE_FAULT))
            return;
        BattleFaultWindow.CreateWindow(m_TextId);
        m_TextId = "";
    }
}
