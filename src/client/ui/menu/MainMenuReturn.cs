using Quillmark.Engine;

/// <summary>What awaits who comes from a battle: the list that a recorded one was in, and why one broke off.</summary>
public sealed class MainMenuReturn : Component
{
    static Action? m_Open;
    static string m_TextId = "";

    public static void ComeBackTo(Action open) => m_Open = open;

    /// <summary>Told when the menu is there.</summary>
    public static void TellLater(string textId) => m_TextId = textId;

    protected override void OnStart()
    {
        var (open, textId) = (m_Open, m_TextId);
        (m_Open, m_TextId) = (null, "");
        open?.Invoke();
        if (textId.Length == 0)
            return;
        UnaskedWindows.Skip();
        BattleFaultWindow.CreateWindow(textId);
    }
}
