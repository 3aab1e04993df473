namespace ProfConfig;

public sealed class CardUpgradeConf() : ConfBase(NAME)
{
    public const string NAME = "card_upgrade";
}
