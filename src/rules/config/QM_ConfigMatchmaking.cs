namespace ProfConfig;

public sealed class QM_ConfigMatchmaking : ProfileConfig, IQM_ConfigMatchmaking
{
    readonly MatchmakingConf m_Matchmaking = new();

    public IMatchmakingConf pr_Matchmaking => m_Matchmaking;

    protected override void OnCreate() => AddConf(m_Matchmaking);
}
