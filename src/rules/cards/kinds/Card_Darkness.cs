using ProfConfig;

namespace GameModel;

/// <summary>Strikes without a push, and wraps the enemy in a shadow. For some turns, this enemy can then move but not attack.</summary>
public sealed class Card_Darkness : Card
{
    protected override bool Strike_w(ICard enemy)
    {
        if (!Hit(enemy))
            return false;
        if (IsCanUseIndividualAbility())
            Wait(IterConst.WAIT_ATTACK_FOR_MAGIC, () =>
            {
                TryToCreateBloodsuckerOnAnotherCard<BS_Shadow>(enemy, shadow => shadow.Init(GetCardConfigModule<DarknessModule>().pr_ShadowLifeTurnCount));
                return IterConst.SOME_WORK;
            });
        return true;
    }

    protected override ICardInteractions? IsCanInteractWithEnemyCard(ICard card)
    {
        var interactions = PreviewHit(eDamageType.ATTACK);
        interactions.PushToOtherCard<BS_Shadow>();
        return interactions;
    }
}
