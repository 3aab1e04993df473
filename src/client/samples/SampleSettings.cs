/// <summary>Fills the windows of the settings with sample data, for screenshots.</summary>
static class SampleSettings
{
    public static void Fill(SceneObject root)
    {
        root.Get<SettingsWindow>()?.Init();
        root.Get<PromoCodeGetGold>()?.Init(50, null, null);
        root.Get<RateGameWindow>()?.Init(null);
        root.Get<RateGameWindow>()?.m_Smiles[3].OnClickMe();
        root.Get<RateGameFeedbackWindow>()?.Init(null);
        root.Get<PushNotice>()?.Init(NotificationsIds.GetId("HAS_BEEN_IN_THE_GAME_FOR_A_LONG_TIME_3D")!);
        root.Get<PromoCodeEnterCode>()?.OnInputChanged("cb-Quil-Mark");
        if (root.Get<ChangeLanguageWindow_confirm>() is { } question)
            question.m_Name.Text = StringManagerMediator.GetLanguageName("fr");
    }
}
