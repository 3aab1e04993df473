namespace GameModel;

/// <summary>
/// A card that strikes back at the last enemy that hit it in the attack phase of a turn. It does so in the counter-attack phase of
/// the same turn.
/// </summary>
public abstract class CounterStriker : Card
{
    public new enum eMsg
    {
        SELF_PLAYER_ON_TAKE_DAMAGE,
    }

    ePlayer m_PlayerWhenHit;
    ICard? m_Attacker;

    protected override void SnapshotFields_w(SnapshotFields state) => state.WithKeys<eMsg>().Enum(eMsg.SELF_PLAYER_ON_TAKE_DAMAGE, ref m_PlayerWhenHit);

    protected override void CloneMe_phase2(Card newCard) => ((CounterStriker)newCard).m_Attacker = null;

    protected override void OnCardDamage_w(float damage, ICard? card)
    {
        if (card is null || GetModelContext().GetCurrentCommand() != eTurnCommand.ATTACK || !IsEnemy(card))
            return;
        m_Attacker = card;
        m_PlayerWhenHit = GetPlayer();
    }

    protected override void StartCommand_w(eTurnCommand commandType)
    {
        if (commandType != eTurnCommand.COUNTERATTACK)
            return;
        if (m_PlayerWhenHit != GetPlayer())
            m_Attacker = null;
        else if (m_Attacker is { } attacker && GetField().IsCanMoveFromCell(this) && !attacker.IsDisposed())
            CounterStrike_w(attacker);
    }

    protected override void EndTurn_w() => m_Attacker = null;

    protected abstract void CounterStrike_w(ICard attacker);

    /// <summary>If the attacker stands beside this card, hits it and pushes it by one position. Otherwise does nothing.</summary>
    /// <param name="strengthFactor">Factor on this card's attack strength.</param>
    protected void StrikeNeighbour(ICard attacker, float strengthFactor)
    {
        var attackPos = attacker.GetPosition();
        if (!GetPosition().IsPosInRangeOneCellOnLine(attackPos))
            return;
        var dir = attackPos.GetDirection(GetPosition());
        var damage = strengthFactor * GetCardSoul().GetCurrentAttackStrength();
        if (!IsCanCreateBloodsuckerOnAnotherCard(attacker, eBloodsucker.ATTACK))
            return;
        Wait(IterConst.WAITING_BEFORE_RETREAT, () => Swing(attacker, dir, () => Hit(attacker, damage, 1, false)));
    }

    /// <summary>Shows this card's swing towards the target, and then calls <paramref name="strike"/>.</summary>
    protected IterResult Swing(ICard target, eDir dir, Action strike)
    {
        pr_Events.OnInertialMove(GetId(), dir, IterConst.RETREAT_INERTIA.pr_IterationsCount);
        Wait(IterConst.RETREAT_INERTIA, () =>
        {
            // If a succubus had tamed the target, another hit may have returned it to this card's side during the swing.
            if (IsEnemy(target))
                strike();
            return IterConst.SOME_WORK;
        });
        return IterConst.SOME_WORK;
    }
}
