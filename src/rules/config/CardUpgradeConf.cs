namespace ProfConfig;

/// <summary>An empty configuration record. Not used by the game: the prices of upgrades are in <see cref="CardConf"/>.</summary>
public sealed class CardUpgradeConf() : ConfBase(NAME)
{
    public const string NAME = "card_upgrade";
}
