namespace ProfConfig;

/// <summary>The part of the configuration that concerns seasons. Not used by the game, which loads <see cref="IQM_Config"/>.</summary>
public sealed class QM_ConfigSeasons : ProfileConfig, IQM_ConfigSeasons
{
    readonly SeasonConf m_SeasonConfig = new();

    public ISeasonConf pr_SeasonConfig => m_SeasonConfig;

    protected override void OnCreate() => AddConf(m_SeasonConfig);
}
