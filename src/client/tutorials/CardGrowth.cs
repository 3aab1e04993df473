/// <summary>The tutorials fight with numbers of their own, but what the player has made of a card counts there too.</summary>
static class CardGrowth
{
    static readonly LocalPlayer s_Player = new();

    public static ICardInfo WithUpgrades(this ICardInfo info)
    {
        var card = info.GetCardType();
        var level = s_Player.GetCardLevel(card);
        if (ProfileConfigManager.Inst?.pr_Conf?.pr_Card.GetCard(card) is not { } config)
            return info;
        var (first, own) = (config.GetLevelInfo(1), config.GetLevelInfo(level));
        return new CardInfo(info.GetAttackStrength() + own.pr_Attack - first.pr_Attack, card, info.GetHealth() + own.pr_Health - first.pr_Health, level, info.GetManaCount(), info.GetRarity());
    }
}
