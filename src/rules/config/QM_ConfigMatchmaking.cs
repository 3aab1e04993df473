namespace ProfConfig;

/// <summary>The part of the configuration that concerns matches. Not used by the game, which loads <see cref="IQM_Config"/>.</summary>
public sealed class QM_ConfigMatchmaking : ProfileConfig, IQM_ConfigMatchmaking
{
    readonly MatchmakingConf m_Matchmaking = new();

    public IMatchmakingConf pr_Matchmaking => m_Matchmaking;

    protected override void OnCreate() => AddConf(m_Matchmaking);
}
