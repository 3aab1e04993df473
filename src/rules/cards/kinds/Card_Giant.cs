namespace GameModel;

/// <summary>
/// Pushes the whole line of cards that it runs into, even those of its own side, and strikes the first card of this line if that
/// is an enemy.
/// </summary>
public sealed class Card_Giant : Card
{
    protected override IterResult OnMeetCard_w(ICard card)
    {
        PushLine(card, push => push.SetAttackReallyOnlyFirst());
        return IterConst.SOME_WORK;
    }

    protected override ICardInteractions? IsCanInteractWithEnemyCard(ICard card) => PreviewMyAttack<BS_ChainAttack_moveAll>();

    protected override ICardInteractions? IsCanInteractWithSelfCard(ICard card) => PreviewPush(card);
}
