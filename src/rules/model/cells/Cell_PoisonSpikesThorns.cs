using ProfConfig;

namespace GameModel;

/// <summary>
/// Thorns that an ultimate creates. They poison enemy cards that step on them. Their remaining turns are counted down at the
/// start of each turn, so the turn in which they are created does not count.
/// </summary>
public sealed class Cell_PoisonSpikesThorns() : TrapCell(eCell.POISON_SPIKES_THORNS)
{
    public new enum eMsg
    {
        TRAP_DAMAGE,
        TRAP_LIVE_STEPS,
        PIOSON_LIVE_STEPS,
    }

    /// <summary>Value of <see cref="TrapCell.m_LiveSteps"/> for thorns without a time limit.</summary>
    const int UNLIMITED = -1;

    float m_TrapDamage;
    int m_PoisonLiveSteps;

    PoisonSpikesUltimate Numbers => GetUltimateConfigModule<PoisonSpikesUltimate>(eUltimate.POISON_SPIKES);

    protected override float pr_DefaultDamage => Numbers.GetTrapDamage(pr_PlayerLvl);

    protected override void Init_w()
    {
        m_TrapDamage = Numbers.GetTrapDamage(pr_PlayerLvl);
        m_PoisonLiveSteps = Numbers.GetPotioningLifeTime(pr_PlayerLvl);
        SetLiveSteps(Numbers.GetTrapLifeTime(pr_PlayerLvl));
    }

    protected override void SnapshotFields_w(SnapshotFields state) => state.WithKeys<eMsg>()
        .Float(eMsg.TRAP_DAMAGE, ref m_TrapDamage)
        .Int(eMsg.TRAP_LIVE_STEPS, ref m_LiveSteps)
        .Int(eMsg.PIOSON_LIVE_STEPS, ref m_PoisonLiveSteps);

    protected override void Trigger_w(ICardWrite card) => Poison(card, m_TrapDamage, m_PoisonLiveSteps);

    protected override void StartCommand_w(eTurnCommand commandType)
    {
        if (m_LiveSteps == UNLIMITED)
            return;
        if (commandType == eTurnCommand.END_PLAYER_TURN && m_LiveSteps < 1)
            Remove();
        else if (commandType == eTurnCommand.START_PLAYER_TURN)
            SetLiveSteps(m_LiveSteps - 1);
    }
}
