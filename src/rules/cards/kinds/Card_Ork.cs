using ProfConfig;

namespace GameModel;

/// <summary>
/// Pushes the whole line of cards that it runs into, even those of its own side, and strikes the first card of this line if that
/// is an enemy. If the last enemy that hurt the ork stands beside it, the ork strikes back.
/// </summary>
public sealed class Card_Ork : CounterStriker
{
    protected override ICardInteractions? IsCanInteractWithEnemyCard(ICard card) => PreviewMyAttack<BS_ChainAttack_moveAll>();
    protected override ICardInteractions? IsCanInteractWithSelfCard(ICard card) => PreviewPush(card);

    protected override IterResult OnMeetCard_w(ICard card)
    {
        PushLine(card, push => push.SetAttackReallyOnlyFirst());
        return IterConst.SOME_WORK;
    }

    protected override void CounterStrike_w(ICard attacker) => StrikeNeighbour(attacker, GetCardConfigModule<OrkModule>().pr_ForcedPercent);
}
