using Game;

namespace GameModel;

/// <summary>The card came back from the dead: nothing harms or helps it, it hits weakly and does little else.</summary>
public sealed class BS_Ghost : Bloodsucker
{
    public new enum eMsg
    {
        DEBUFF_01,
    }

    static readonly eCardActionType[] s_NotFromMe =
    [
        eCardActionType.BUFF, eCardActionType.DEBUFF, eCardActionType.FIRE, eCardActionType.FREEZING, eCardActionType.HEALTH,
        eCardActionType.INDIVIDUAL_ABILITY, eCardActionType.INVISIBILITY, eCardActionType.NET, eCardActionType.POISON, eCardActionType.ELECTRICITY,
    ];

    // Without NET, which is this behaviour's own type of action.
    static readonly eCardActionType[] s_NotToMe =
    [
        eCardActionType.BUFF, eCardActionType.DEBUFF, eCardActionType.FIRE, eCardActionType.FREEZING, eCardActionType.HEALTH,
        eCardActionType.POISON, eCardActionType.TAME, eCardActionType.ELECTRICITY,
    ];

    float m_Debuff_01;

    /// <param name="debuff_01">What remains of the card's attack.</param>
    public void Init(float debuff_01)
    {
        m_Debuff_01 = debuff_01;
        Enable_w();
    }

    protected override void OwnState_w(OwnState state) => state.Of<eMsg>().Float(eMsg.DEBUFF_01, ref m_Debuff_01);

    protected override void Enable_w()
    {
        var soul = GetCardSoul();
        foreach (var actionType in s_NotFromMe)
            soul.LockCardActionInstantiateFromMe(actionType, eCardSoulModifierMode.INFINITY, GetId());
        foreach (var actionType in s_NotToMe)
            soul.LockCardActionAddToMe(actionType, eCardSoulModifierMode.INFINITY, GetId());
        for (var damageType = eDamageType.PENALTY; damageType < eDamageType._END; damageType++)
            soul.PushSendDamageMulCoef(0, damageType, eCardSoulModifierMode.INFINITY, GetId());
        soul.LockCreateCard(GetId());
        soul.LockCreateCell(GetId());
        soul.PushCardSoulDropManaMulCoef(GetId(), 0);
        soul.PushAttackMulCoef(GetId(), m_Debuff_01);
    }

    protected override void Disable_w()
    {
        var soul = GetCardSoul();
        foreach (var actionType in s_NotFromMe)
            soul.UnLockCardActionInstantiateFromMe(actionType, GetId());
        foreach (var actionType in s_NotToMe)
            soul.UnLockCardActionAddToMe(actionType, GetId());
        for (var damageType = eDamageType.PENALTY; damageType < eDamageType._END; damageType++)
            soul.PopSendDamageMulCoef(damageType, GetId());
        soul.UnLockCreateCard(GetId());
        soul.UnLockCreateCell(GetId());
        soul.PopCardSoulDropManaMulCoef(GetId());
        soul.PopAttackMulCoef(GetId());
        Dispose();
    }

    protected override void OnBlockCardAction_w(eBloodsucker bloodsuckerType, eCardActionType actionType) => pr_Events.GhostOnBlockDamageOrAction(GetId());

    protected override void OnResistantToDamage_w(eDamageType damageType) => pr_Events.GhostOnBlockDamageOrAction(GetId());
}
