namespace GameModel;

/// <summary>
/// A spider's net on the card. For some turns, the card can only move: it cannot attack or otherwise affect other cards, and
/// earns no mana.
/// </summary>
public sealed class BS_SpiderNet() : TimedRestraint(s_Locks)
{
    static readonly SoulLocks s_Locks = new(eCardSoulModifierMode.LIMITED_STEPS)
    {
        pr_ForbiddenActions =
        [
            eCardActionType.ATTACK, eCardActionType.BUFF, eCardActionType.DEBUFF, eCardActionType.FIRE, eCardActionType.FREEZING,
            eCardActionType.HEALTH, eCardActionType.INDIVIDUAL_ABILITY, eCardActionType.INVISIBILITY, eCardActionType.NET, eCardActionType.POISON,
        ],
        pr_IsWithoutCreating = true,
        pr_IsWithoutMana = true,
    };

    protected override void Disable_w()
    {
        base.Disable_w();
        Dispose();
    }
}
