using ProfConfig;

namespace GameModel;

/// <summary>The rage of a paladin: after a successful attack, its next attack is stronger, unless the paladin is hurt or gets a penalty before.</summary>
public sealed class BS_PaladinRage : Bloodsucker
{
    public new enum eMsg
    {
        IS_RAGE_MODE,
    }

    bool m_IsRageMode;

    public void Init() => Enable_w();

    public bool pr_IsRageMode
    {
        get => m_IsRageMode;
        set
        {
            m_IsRageMode = value;
            if (value)
                GetCardSoul().PushAttackMulCoef(GetId(), GetCardConfigModule<PaladinModule>().pr_PercentRageOnNextTurn_01);
            else
                GetCardSoul().PopAttackMulCoef(GetId());
        }
    }

    protected override void SnapshotFields_w(SnapshotFields state) => state.WithKeys<eMsg>().Bool(eMsg.IS_RAGE_MODE, ref m_IsRageMode);

    protected override void OnEventSimulateStaticCreation_w()
    {
        base.OnEventSimulateStaticCreation_w();
        if (m_IsRageMode)
            pr_Events.OnPaladinRageChange(GetId(), true);
    }

    protected override void Enable_w() => pr_IsRageMode = false;
    protected override void Disable_w() => pr_IsRageMode = false;

    /// <summary>
    /// Starts or ends the rage after an attack. Also called with <paramref name="isSuccess"/> = false when the paladin is hurt or
    /// gets a penalty, which ends the rage.
    /// </summary>
    /// <returns>True if the rage has begun or ended.</returns>
    public bool OnAttack(bool isSuccess, ICard? anotherCard)
    {
        if (!m_IsRageMode && !isSuccess)
            return false;
        pr_IsRageMode = !m_IsRageMode;
        pr_Events.OnPaladinRageChange(GetId(), m_IsRageMode);
        if (!m_IsRageMode && isSuccess && anotherCard is not null)
            pr_Events.OnPaladinRageExplosion(GetId(), anotherCard.GetId());
        return true;
    }
}
