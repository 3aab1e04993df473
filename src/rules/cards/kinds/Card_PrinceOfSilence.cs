using ProfConfig;

namespace GameModel;

/// <summary>
/// Strikes without a push and steps aside. At the start of its player's turn, it makes other cards of its side invisible for
/// some turns. A card becomes visible earlier if it is hit or the prince dies.
/// </summary>
public sealed class Card_PrinceOfSilence : SideStepper
{
    public new enum eMsg
    {
        STATE,
        BS_INVISIBLE,
        DIR,
        IS_NEED_RETREAT,
    }

    public enum eState
    {
        WAIT,
        MAKE_INVISIBLE,
    }

    eState m_State;
    BS_Invisible[] m_InvisibilityEffects = [];

    protected override void SnapshotFields_w(SnapshotFields state) => state.WithKeys<eMsg>()
        .Enum(eMsg.STATE, ref m_State)
        .Bloodsuckers(eMsg.BS_INVISIBLE, ref m_InvisibilityEffects)
        .Enum(eMsg.DIR, ref m_Dir)
        .Bool(eMsg.IS_NEED_RETREAT, ref m_IsNeedToRetreat);

    protected override void AfterCloning_w(ICloneCardsComparer cloneCardsComparer, ICloneBloodsuckerComparer cloneBloodsuckerComparer) =>
        m_InvisibilityEffects = cloneBloodsuckerComparer.GetNewSuckers(m_InvisibilityEffects);

    protected override IterResult StartPlayerTurnIteration_w()
    {
        if (!IsTimeToAct(ref m_State))
            return IterConst.DO_NOTHING;
        var module = GetCardConfigModule<PrinceOfSilenceModule>();
        var (lifeTurns, attackPercent) = (module.pr_InvisibleTurnCount, module.pr_InvisibleModeDamage_01);
        var hidden = SupportOthers<BS_Invisible>(invisible =>
        {
            invisible.Init(lifeTurns, true, attackPercent);
            m_InvisibilityEffects = [.. m_InvisibilityEffects, invisible];
        });
        if (hidden.Length == 0)
            return IterConst.DO_NOTHING;
        m_State = eState.MAKE_INVISIBLE;
        pr_Events.OnPrinceOfSilenceApplyInvisible(GetId());
        return IterConst.PRINCE_OF_SILENCE_MAKE_INVISIBLE;
    }

    protected override void OnCardWithoutHealth_w()
    {
        RemoveSelf();
        foreach (var invisible in m_InvisibilityEffects)
            invisible.TryDestroy();
    }
}
