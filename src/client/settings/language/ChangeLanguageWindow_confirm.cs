/// <summary>Asks the player whether he really wants to change to the chosen language.</summary>
public sealed class ChangeLanguageWindow_confirm : YesNoWindow
{
    public Label m_Name = null!;

    public static void CreateWindow(string lang, Action<bool>? clbk) => Window.Create<ChangeLanguageWindow_confirm>(w =>
    {
        w.m_Name.Text = StringManagerMediator.GetLanguageName(lang);
        w.Init(clbk);
    });

    [Template("ChangeLanguageWindow_confirm")]
    static SceneObject Layout()
    {
        var self = Layout<ChangeLanguageWindow_confirm>("SETTINGS_LANGUAGE", "LANGUAGE_QUESTION", "MISC_YES", "MISC_NO", 660);
        self.Object.Find("Question")!.Get<Label>()!.At(0, 20);
        self.m_Name = UiParts.Text("Name", self.Object, 76, 760).At(0, 130);
        return self.Object;
    }
}
