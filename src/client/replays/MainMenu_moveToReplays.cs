using Quillmark.Engine;

/// <summary>Brings who has watched a recorded battle back to its list, and says why one could not be shown.</summary>
public sealed class MainMenu_moveToReplays : Component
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
        if (textId.Length > 0)
            ReplayFaultWindow.CreateWindow(textId);
    }
}
