namespace ProfConfig;

public sealed class QM_ConfigSeasons : ProfileConfig, IQM_ConfigSeasons
{
    readonly SeasonConf m_SeasonConfig = new();

    public ISeasonConf pr_SeasonConfig => m_SeasonConfig;

    protected override void OnCreate() => AddConf(m_SeasonConfig);
}
