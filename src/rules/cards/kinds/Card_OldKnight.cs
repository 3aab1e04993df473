namespace GameModel;

/// <summary>Behind its shield it cannot be pushed, and shots end at it. Its blow pushes the enemy until something stops him.</summary>
public sealed class Card_OldKnight : Card
{
    protected override bool IsBlockDamage_w() => IsCanUseIndividualAbility();

    protected override IterResult OnMeetCard_w(ICard card)
    {
        if (!IsEnemy(card))
            return IterConst.DO_NOTHING;
        Hit(card, -1, true);
        return IterConst.SOME_WORK;
    }
}
