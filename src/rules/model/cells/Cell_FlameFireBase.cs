using ProfConfig;

namespace GameModel;

/// <summary>Base class of the fires that a flame card leaves behind. A fire burns the first enemy card that steps on it.</summary>
public abstract class Cell_FlameFireBase(eCell cellType) : TrapCell(cellType)
{
    public new enum eMsg
    {
        LIVE_TURNS,
    }

    protected FlameModule Numbers => GetCardConfigModule<FlameModule>(eCard.FLAME);

    protected override float pr_DefaultDamage => Numbers.GetFireCellDamage(pr_CardLvl);
    protected override eDamageType? pr_DamageType_w => eDamageType.FIRE;

    protected override void SnapshotFields_w(SnapshotFields state) => state.WithKeys<eMsg>().Int(eMsg.LIVE_TURNS, ref m_LiveSteps);

    protected override void Trigger_w(ICardWrite card)
    {
        pr_Events.OnMoveTrap(GetId());
        pr_Events.OnFlameFireActivate(GetId(), card.GetId());
        Remove();
    }
}
