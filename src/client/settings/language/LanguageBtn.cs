/// <summary>Shows the name of the current language on the button that opens the list of languages.</summary>
public sealed class LanguageBtn : Component
{
    public Label m_Text = null!;

    string m_Lang = "";

    protected override void OnFrame()
    {
        var lang = StringManager.GetInst().GetLanguage();
        if (lang == m_Lang)
            return;
        m_Lang = lang;
        m_Text.Text = StringManagerMediator.GetLanguageName(lang);
    }
}
