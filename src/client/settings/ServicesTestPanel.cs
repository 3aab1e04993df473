using NetWork;

/// <summary>Panel for developers: simulates errors of external services, asks the player to rate the game, and completes his quests.</summary>
public sealed class ServicesTestPanel : DebugPanel
{
    static readonly string[] s_Services = ["promo", "push", "remote_config", "support", "games"];

    protected override void OnPanel()
    {
        foreach (var service in s_Services)
        {
            var fault = PIONetwork.ServiceFaults.GetValueOrDefault(service);
            if (Button($"{service}: {fault}"))
                PIONetwork.ServiceFaults[service] = fault == eServiceFault.SILENCE ? eServiceFault.NONE : fault + 1;
        }
        if (Button("Rate the game"))
            RateUsMediator.Inst?.Show();
        if (Button("Complete all quests"))
            SettingsWindow.OnCompleteQuests();
    }
}
