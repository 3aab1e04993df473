/// <summary>Window in which the player chooses the game's language. It lists the languages for which this computer has a suitable font.</summary>
public sealed partial class ChangeLanguageWindow : Component
{
    public static void CreateWindow() => Window.Create<ChangeLanguageWindow>();

    public void OnLanguageBtnClick(string lang) => ChangeLanguageWindow_confirm.CreateWindow(lang, isYes =>
    {
        if (!isYes)
            return;
        StringManagerMediator.SwitchLanguages(lang);
        Get<Window>()!.CloseWindow();
    });

    static string[] ReadableLanguages => [.. StringManagerMediator.pr_Languages.Where(StringManager.IsReadable)];
}
