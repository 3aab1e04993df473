namespace GameModel;

/// <summary>
/// A shadow around the card. For some turns, the card can only move: it cannot attack or otherwise affect other cards, and earns
/// no mana.
/// </summary>
public sealed class BS_Shadow() : TimedRestraint(s_Locks, isEndAnnouncedFirst: true)
{
    public new enum eMsg
    {
        WAITING_PLAYER_TURNS,
    }

    static readonly SoulLocks s_Locks = new(eCardSoulModifierMode.LIMITED_STEPS)
    {
        pr_ForbiddenActions =
        [
            eCardActionType.ATTACK, eCardActionType.BUFF, eCardActionType.DEBUFF, eCardActionType.FIRE, eCardActionType.FREEZING, eCardActionType.HEALTH,
            eCardActionType.INDIVIDUAL_ABILITY, eCardActionType.INVISIBILITY, eCardActionType.NET, eCardActionType.POISON, eCardActionType.ELECTRICITY,
        ],
        pr_IsWithoutCreating = true,
        pr_IsWithoutMana = true,
    };

    protected override void SnapshotFields_w(SnapshotFields state) => state.WithKeys<eMsg>().Int(eMsg.WAITING_PLAYER_TURNS, ref m_WaitingPlayerTurns);

    protected override void Enable_w()
    {
        base.Enable_w();
        GetCardSoul().PushAttackMulCoef(GetId(), 0);
    }

    protected override void Disable_w()
    {
        base.Disable_w();
        GetCardSoul().PopAttackMulCoef(GetId());
        Dispose();
    }
}
