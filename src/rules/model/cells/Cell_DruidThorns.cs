using ProfConfig;

namespace GameModel;

/// <summary>Thorns that a druid leaves behind. They poison enemy cards that step on them.</summary>
public sealed class Cell_DruidThorns() : TrapCell(eCell.DRUID_THORNS)
{
    public new enum eMsg
    {
        TRAP_LIVE_STEPS,
        PIOSON_LIVE_STEPS,
    }

    int m_PoisonLiveSteps;

    DruidModule Numbers => GetCardConfigModule<DruidModule>(eCard.DRUID);

    protected override float pr_DefaultDamage => Numbers.GetTrapDamage(pr_CardLvl);

    protected override void Init_w()
    {
        m_PoisonLiveSteps = Numbers.pr_PotioningLifeTime;
        SetLiveSteps(Numbers.pr_TrapLifeTime);
    }

    protected override void SnapshotFields_w(SnapshotFields state) => state.WithKeys<eMsg>()
        .Int(eMsg.TRAP_LIVE_STEPS, ref m_LiveSteps)
        .Int(eMsg.PIOSON_LIVE_STEPS, ref m_PoisonLiveSteps);

    protected override void Trigger_w(ICardWrite card) => Poison(card, pr_DefaultDamage, m_PoisonLiveSteps);
}
