using ProfConfig;

namespace GameModel;

/// <summary>
/// Shoots in the direction of its move and hits the enemies on that line. When it dies, it breaks up into rays, which appear on
/// free positions.
/// </summary>
public sealed class Card_LightElemental : Card
{
    protected override bool Strike_w(ICard enemy) => Shoot(enemy);

    protected override ICardInteractions? IsCanInteractWithEnemyCard(ICard card) => PreviewMyAttack<BS_ChainAttack>();

    protected override void OnCardWithoutHealth_w()
    {
        var isBreakingUp = IsCanUseIndividualAbility()
            && Summon(eCard.SYS_RAY, GetCardConfigModule<LightElementalModule>().pr_RaysCount).Length > 0
            && Wait(IterConst.LIGHT_ELEMENTAL_RAY_CREATION, () =>
            {
                RemoveSelf();
                return IterConst.SOME_WORK;
            });
        if (!isBreakingUp)
            RemoveSelf();
    }
}
