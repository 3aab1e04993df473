using Quillmark.Engine;

/// <summary>Switches the whole bottom bar off while somebody waits for a friendly battle.</summary>
public sealed class MainMenuBottomPalenDisabler : Component
{
    const float DARK = 0.4f;

    public JXButton[] m_Buttons = [];
    public OpacityGroup m_Sight = null!;

    public void SetEnable(bool isActive)
    {
        foreach (var button in m_Buttons)
            button.SetActive(isActive);
        m_Sight.Alpha = isActive ? 1 : DARK;
    }
}
