namespace GameModel;

/// <summary>
/// For some turns, the card's attack is weaker and its hits earn no mana. Removes a <see cref="BS_BuffAttack"/> from the card.
/// </summary>
public sealed class BS_DebuffAttack : AttackChange
{
    public new enum eMsg
    {
        DEBUFF_PERCENT,
        LIFE_TURNS,
    }

    float m_DebuffPercent;

    /// <param name="debuffPercent">Factor on the card's attack strength.</param>
    public void Init(float debuffPercent, int lifeTurns)
    {
        m_DebuffPercent = debuffPercent;
        m_LifeTurns = lifeTurns;
        Enable_w();
    }

    protected override void SnapshotFields_w(SnapshotFields state) => state.WithKeys<eMsg>()
        .Float(eMsg.DEBUFF_PERCENT, ref m_DebuffPercent)
        .Int(eMsg.LIFE_TURNS, ref m_LifeTurns);

    protected override void Enable_w()
    {
        MyCard.GetOneActiveBloodsucker(eBloodsucker.BUFF_ATTACK)?.To<BS_BuffAttack>()?.Destroy();
        var loss = -Multiply(m_DebuffPercent);
        pr_Events.OnDebuffAtackEnable(GetId(), Math.Max(0, (int)loss));
        SendLiveTurns();
        GetCardSoul().PushCardSoulDropManaMulCoef(GetId(), 0);
    }

    protected override void Disable_w()
    {
        base.Disable_w();
        GetCardSoul().PopCardSoulDropManaMulCoef(GetId());
        MyCard.UpdateDropManaCount();
    }
}
