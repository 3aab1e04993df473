namespace GameModel;

/// <summary>
/// Its shield keeps it from being pushed and stops shots, but it still takes their damage. Its own strike pushes the enemy until
/// something stops it.
/// </summary>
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
