/// <summary>Always shows the name of the language that the game speaks.</summary>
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
