/// <summary>Offers every language that the game has texts in and this machine has letters for.</summary>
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

    static string[] Offered => [.. StringManagerMediator.pr_Languages.Where(StringManager.IsReadable)];
}
