public sealed class MyLanguageStr : LanguageStr
{
    protected override void OnChangeLanguage(string language)
    {
        if (GetLabel() is { } label)
            label.Text = "MyLanguageStr: " + StringManager.GetInst().GetString(m_Id);
    }
}
