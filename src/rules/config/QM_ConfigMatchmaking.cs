namespace ProfConfig;

/// <summary>A configuration with only the settings for matchmaking. Currently unused: the game reads these settings from <see cref="IQM_Config"/>.</summary>
public sealed class QM_ConfigMatchmaking : ProfileConfig, IQM_ConfigMatchmaking
{
    readonly MatchmakingConf m_Matchmaking = new();

    public IMatchmakingConf pr_Matchmaking => m_Matchmaking;

    protected override void OnCreate() => AddConf(m_Matchmaking);
}
