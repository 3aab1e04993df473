using ProfConfig;

namespace GameModel;

/// <summary>The slime of a slug. The first enemy card that steps on it sticks there for some turns.</summary>
public sealed class Cell_SlugSlime() : TrapCell(eCell.SLUG_SLIME)
{
    public new enum eMsg
    {
        LIVE_STEPS_COUNT,
        CARD_BLOCK_STEPS,
    }

    int m_CardBlockSteps;

    protected override void Init_w()
    {
        var numbers = GetCardConfigModule<SlugModule>(eCard.SLUG);
        m_CardBlockSteps = numbers.pr_CardBlockTurnCount;
        SetLiveSteps(numbers.pr_CellLiveTime);
    }

    protected override void SnapshotFields_w(SnapshotFields state) => state.WithKeys<eMsg>()
        .Int(eMsg.LIVE_STEPS_COUNT, ref m_LiveSteps)
        .Int(eMsg.CARD_BLOCK_STEPS, ref m_CardBlockSteps);

    protected override bool IsCanAffect_w(ICardWrite card) => card.IsCanCreateBloodsucker(eBloodsucker.SLUG_SLIME);

    protected override void Trigger_w(ICardWrite card)
    {
        pr_Events.OnTrap(GetId());
        if (card.TryToCreateBloodsucker<BS_SlugSlime>(slime => slime.Init(m_CardBlockSteps)))
            Remove();
    }
}
