public sealed class MainMenuSettingsBtn : Component
{
    public void OnSelfClick() => SettingsWindow.CreateWindow();
}
