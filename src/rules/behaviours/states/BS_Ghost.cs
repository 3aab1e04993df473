namespace GameModel;

/// <summary>
/// The state of a card that a necromancer has brought back: it cannot be harmed or healed, its attack is weaker, and most of its other
/// actions are locked.
/// </summary>
public sealed class BS_Ghost() : Restraint(s_Locks)
{
    public new enum eMsg
    {
        DEBUFF_01,
    }

    static readonly SoulLocks s_Locks = new(eCardSoulModifierMode.INFINITY)
    {
        pr_ForbiddenActions =
        [
            eCardActionType.BUFF, eCardActionType.DEBUFF, eCardActionType.FIRE, eCardActionType.FREEZING, eCardActionType.HEALTH,
            eCardActionType.INDIVIDUAL_ABILITY, eCardActionType.INVISIBILITY, eCardActionType.NET, eCardActionType.POISON, eCardActionType.ELECTRICITY,
        ],
        // NET is left out: it is the action type of this effect, so the lock would disable the effect itself.
        pr_ResistedActions =
        [
            eCardActionType.BUFF, eCardActionType.DEBUFF, eCardActionType.FIRE, eCardActionType.FREEZING, eCardActionType.HEALTH,
            eCardActionType.POISON, eCardActionType.TAME, eCardActionType.ELECTRICITY,
        ],
        pr_ResistedDamage = SoulLocks.AllDamage,
        pr_IsWithoutCreating = true,
        pr_IsWithoutMana = true,
    };

    float m_Debuff_01;

    /// <param name="debuff_01">Factor on the card's attack strength.</param>
    public void Init(float debuff_01)
    {
        m_Debuff_01 = debuff_01;
        Enable_w();
    }

    protected override void SnapshotFields_w(SnapshotFields state) => state.WithKeys<eMsg>().Float(eMsg.DEBUFF_01, ref m_Debuff_01);

    protected override void Enable_w()
    {
        base.Enable_w();
        GetCardSoul().PushAttackMulCoef(GetId(), m_Debuff_01);
    }

    protected override void Disable_w()
    {
        base.Disable_w();
        GetCardSoul().PopAttackMulCoef(GetId());
        Dispose();
    }

    protected override void OnBlockCardAction_w(eBloodsucker bloodsuckerType, eCardActionType actionType) => pr_Events.GhostOnBlockDamageOrAction(GetId());

    protected override void OnResistantToDamage_w(eDamageType damageType) => pr_Events.GhostOnBlockDamageOrAction(GetId());
}
