using ProfConfig;

namespace GameModel;

/// <summary>Strikes every enemy around it and pushes them back by one position. The further it has run, the stronger the strike.</summary>
public sealed class Card_Overlord : Card
{
    protected override ICardInteractions? IsCanInteractWithEnemyCard(ICard card) => PreviewMyAttack<BS_CircleAttack>();

    protected override void PlayerMove_w(eDir dir)
    {
        var distance = 0;
        Run(dir, new() { ev_OnMoveToPos = _ => distance++ }, card => IsEnemy(card) && Charge(distance) ? IterConst.SOME_WORK : IterConst.DO_NOTHING);
    }

    bool Charge(int distance)
    {
        var attack = GetCardSoul().GetCurrentAttackStrength();
        var gain = IsCanUseIndividualAbility() ? GetCardConfigModule<OverlordModule>().pr_PercentAdditionalDamage_01 : 0;
        return HitAround(attack + distance * (gain * attack), 1);
    }
}
