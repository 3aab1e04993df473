using ProfConfig;

namespace GameModel;

/// <summary>A hunter's trap, which hurts the first enemy card that steps on it.</summary>
public sealed class Cell_HunterTrap() : TrapCell(eCell.HUNTER_TRAP)
{
    public new enum eMsg
    {
        LIVE_TURNS,
    }

    HunterModule Numbers => GetCardConfigModule<HunterModule>(eCard.HUNTER);

    protected override float pr_DefaultDamage => Numbers.GetTrapDamage(pr_CardLvl);
    protected override eDamageType? pr_DamageType_w => eDamageType.ATTACK;

    protected override void Init_w() => SetLiveSteps(Numbers.pr_TrapLifeSteps);

    protected override void SnapshotFields_w(SnapshotFields state) => state.WithKeys<eMsg>().Int(eMsg.LIVE_TURNS, ref m_LiveSteps);

    protected override void Trigger_w(ICardWrite card)
    {
        pr_Events.OnMoveTrap(GetId());
        pr_Events.OnHunterTrapActivate(GetId());
        Remove();
    }
}
