using ProfConfig;

namespace GameModel;

/// <summary>
/// Strikes without a push. At the start of its player's turn, it strengthens the attack of the other cards of its side for some
/// turns.
/// </summary>
public sealed class Card_Warlord : Card
{
    public new enum eMsg
    {
        STATE,
    }

    public enum eState
    {
        WAIT,
        MAKE_BUFF,
    }

    eState m_State;

    protected override void SnapshotFields_w(SnapshotFields state) => state.WithKeys<eMsg>().Enum(eMsg.STATE, ref m_State);

    protected override IterResult StartPlayerTurnIteration_w()
    {
        if (!IsTimeToAct(ref m_State))
            return IterConst.DO_NOTHING;
        var module = GetCardConfigModule<WarlordModule>();
        var (percent, turns) = (module.pr_BuffAttack, module.pr_BuffTurnCount);
        var strengthened = SupportOthers<BS_BuffAttack>(buff => buff.Init(percent, turns));
        if (strengthened.Length == 0)
            return IterConst.DO_NOTHING;
        m_State = eState.MAKE_BUFF;
        pr_Events.OnOnWarlordMakeBuff(GetId(), strengthened);
        return IterConst.WARLORD_BUFF_ATTACK;
    }
}
