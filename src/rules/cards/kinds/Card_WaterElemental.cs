namespace GameModel;

/// <summary>Strikes without a push. A card of its own side that it runs into gets a shield against the next hit. Fire does not harm it.</summary>
public sealed class Card_WaterElemental : Card
{
    protected override void Init_w() => AddToMe<BS_WaterElementalStability>(stability => stability.Init(), "fire stability");

    protected override ICardInteractions? IsCanInteractWithSelfCard(ICard card)
    {
        var interactions = CreateCardInteraction();
        if (IsCanUseIndividualAbility() && !card.IsContainsBloodsucker(eBloodsucker.WATER_ELEMENTAL_SHIELD))
            interactions.PushToOtherCard<BS_WaterElementalShield>();
        return interactions;
    }

    protected override IterResult OnMeetCard_w(ICard card)
    {
        if (IsEnemy(card))
            return base.OnMeetCard_w(card);
        return IsCanUseIndividualAbility() && Shield(card) ? IterConst.WAIT_ATTACK_FOR_MAGIC : IterConst.DO_NOTHING;
    }

    bool Shield(ICard card) => TryToCreateBloodsuckerOnAnotherCard<BS_WaterElementalShield>(card, shield =>
    {
        pr_Quests.OnWaterShield(GetPlayer());
        shield.Init();
    });
}
