using Quillmark.Engine;

/// <summary>Switches the whole bottom bar off while somebody waits for a friendly battle.</summary>
public sealed class MainMenuBottomPalenDisabler : Component
{
    public JXButton[] m_Buttons = [];

    public void SetEnable(bool isActive)
    {
        foreach (var button in m_Buttons)
            button.SetActive(isActive);
    }
}
