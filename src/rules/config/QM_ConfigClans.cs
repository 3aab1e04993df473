namespace ProfConfig;

public sealed class QM_ConfigClans : ProfileConfig, IQM_ConfigClans
{
    readonly ClansConf m_Clans = new();
    readonly SeasonConf m_Season = new();

    public IClansConf pr_Clans => m_Clans;
    public ISeasonConf pr_Season => m_Season;

    protected override void OnCreate()
    {
        AddConf(m_Clans);
        AddConf(m_Season);
    }
}
