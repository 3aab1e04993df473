namespace GameModel;

/// <summary>For some turns, hurts the card at the start of each turn of its player. Meanwhile, the card's hits earn no mana.</summary>
public sealed class BS_Poison() : TimedRestraint(new(eCardSoulModifierMode.LIMITED_STEPS) { pr_IsWithoutMana = true })
{
    public new enum eMsg
    {
        DAMAGE,
        WAITING_PLAYER_TURNS,
        TICK_TACK,
    }

    float m_Damage;
    // Progress of the damage at the start of a turn: 0 before the pause that precedes the damage, 1 during the pause, 2 after the damage.
    int m_DamageStage;

    /// <param name="isDamageOnCreate">True if the poison hurts the card for the first time immediately.</param>
    public void Init(float damage, int waitingPlayerTurns, bool isDamageOnCreate)
    {
        m_Damage = damage;
        pr_Events.OnPoisonCreated(GetId());
        if (isDamageOnCreate)
            Hurt();
        Init(waitingPlayerTurns);
    }

    protected override void SnapshotFields_w(SnapshotFields state) => state.WithKeys<eMsg>()
        .Float(eMsg.DAMAGE, ref m_Damage)
        .Int(eMsg.WAITING_PLAYER_TURNS, ref m_WaitingPlayerTurns)
        .Int(eMsg.TICK_TACK, ref m_DamageStage);

    void Hurt()
    {
        pr_Events.OnSkeletonPoisonDamage(GetId());
        GetCardSoul().SendDamage(m_Damage, eDamageType.POISON, null);
    }

    protected override void Enable_w()
    {
        var overrides = GetModelContext().pr_RuleOverrides;
        if (overrides.m_DisableDisableMana == true)
        {
            overrides.m_DisableDisableMana = null;
            SendLiveTurns();
        }
        else
            base.Enable_w();
    }

    protected override IterResult StartPlayerTurnIteration_w()
    {
        var card = MyCard.IRead;
        if (GetModelContext().GetTurnContext()!.GetCurTurnPlayer() != card.GetPlayer())
            return IterConst.DO_NOTHING;
        switch (m_DamageStage)
        {
            case 0:
                m_DamageStage = 1;
                return IterConst.WAIT_ATTACK_FOR_MAGIC;
            case 1:
                m_DamageStage = 2;
                Hurt();
                pr_CardEvents.OnPushCard(card.GetId(), eDir.UP);
                return IterConst.POISON_ON_START_TURN;
        }
        return IterConst.DO_NOTHING;
    }

    protected override IterResult EndMainSimulationIteration_w()
    {
        m_DamageStage = 0;
        return IterConst.DO_NOTHING;
    }
}
