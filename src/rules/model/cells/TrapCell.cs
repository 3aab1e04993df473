namespace GameModel;

/// <summary>Base class of traps: special cells that affect the enemy cards that step on them. They disappear after some turns.</summary>
public abstract class TrapCell(eCell cellType) : Cell(cellType, true)
{
    /// <summary>Number of remaining turns.</summary>
    protected int m_LiveSteps;

    protected override float pr_DefaultDamage => 0;

    /// <summary>Type of the trap's damage; null if the trap causes no damage and only puts an effect on the card.</summary>
    protected virtual eDamageType? pr_DamageType_w => null;

    /// <summary>False if the card is currently protected from the trap's effect. The trap then does nothing.</summary>
    protected virtual bool IsCanAffect_w(ICardWrite card) => true;

    /// <summary>Called when the card has arrived on the trap, just before it takes the damage.</summary>
    protected abstract void Trigger_w(ICardWrite card);

    protected void SetLiveSteps(int liveSteps)
    {
        m_LiveSteps = liveSteps;
        SendLiveStepsCount();
    }

    protected override void SendLiveStepsCount() => pr_Events.UpdateLiveSteps(GetId(), m_LiveSteps);

    protected void Remove()
    {
        // Another special cell may have replaced this one while the card was moving.
        if (GetModelContext().GetField().TryGetPos(this, out _))
            GetModelContext().GetField().PopAndDestroy(this);
    }

    protected override void OnCardAddToMe_w(ICard card) => TryToActivate(card);
    protected override void MoveToMe_w(ICard card, int moveIterationsCount) => TryToActivate(card);

    void TryToActivate(ICard card)
    {
        if (GetModelContext().GetField().GetCardWrite(card) is not { } victim || victim.GetPlayer() == GetPlayer() || !IsCanAffect_w(victim))
            return;
        victim.TryToCreateBloodsucker<BS_CellAttack>(attack =>
        {
            if (pr_DamageType_w is { } damageType)
                attack.Init(GetPosition(), pr_DefaultDamage, damageType, () => Trigger_w(victim));
            else
                attack.Init(GetPosition(), () => Trigger_w(victim));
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
        SetLiveSteps(m_LiveSteps - 1);
        if (m_LiveSteps < 0)
            Remove();
    }
}
