/// <summary>Button that opens the settings.</summary>
public sealed class MainMenuSettingsBtn : Component
{
    public void OnSelfClick() => SettingsWindow.CreateWindow();
}
