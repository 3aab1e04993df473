namespace GameModel;

/// <summary>The base of cells that spring on every enemy card that comes onto them, and wear off after some turns.</summary>
public abstract class TrapCell(eCell cellType) : Cell(cellType, true)
{
    protected int m_LiveSteps;

    protected override float pr_DefaultDamage => 0;

    /// <summary>The type of the damage that the trap itself does; null when it only leaves something on the card.</summary>
    protected virtual eDamageType? pr_DamageType_w => null;

    /// <summary>The trap lies still while the card could not take what it does.</summary>
    protected virtual bool IsReadyFor_w(ICardWrite card) => true;

    /// <summary>The card has arrived; the damage follows.</summary>
    protected abstract void Spring_w(ICardWrite card);

    protected void Arm(int liveSteps)
    {
        m_LiveSteps = liveSteps;
        SendLiveStepsCount();
    }

    protected override void SendLiveStepsCount() => pr_Events.UpdateLiveSteps(GetId(), m_LiveSteps);

    protected void Remove()
    {
        // Something else may have been laid here while the card was on its way.
        if (GetModelContext().GetField().TryGetPos(this, out _))
            GetModelContext().GetField().PopAndDestroy(this);
    }

    protected override void OnCardAddToMe_w(ICard card) => TryToActivate(card);
    protected override void MoveToMe_w(ICard card, int moveIterationsCount) => TryToActivate(card);

    void TryToActivate(ICard card)
    {
        if (GetModelContext().GetField().GetCardWrite(card) is not { } victim || victim.GetPlayer() == GetPlayer() || !IsReadyFor_w(victim))
            return;
        victim.TryToCreateBloodsucker<BS_CellAttack>(attack =>
        {
            if (pr_DamageType_w is { } damageType)
                attack.Init(GetPosition(), pr_DefaultDamage, damageType, () => Spring_w(victim));
            else
                attack.Init(GetPosition(), () => Spring_w(victim));
        });
    }

    protected void Poison(ICardWrite card, float damage, int turns)
    {
        pr_Events.OnMoveTrap(GetId());
        card.TryToCreateBloodsucker<BS_Poison>(poison => poison.Init(damage, turns, true));
    }

    protected override void StartCommand_w(eTurnCommand commandType)
    {
        if (commandType != eTurnCommand.END_PLAYER_TURN)
            return;
        Arm(m_LiveSteps - 1);
        if (m_LiveSteps < 0)
            Remove();
    }
}
