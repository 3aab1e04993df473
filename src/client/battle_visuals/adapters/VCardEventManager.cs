using GameModel;
using VManager;

/// <summary>Of everything that happens on the field, what concerns one card.</summary>
public sealed partial class VCardEventManager(IVEventManager_visualManager visualManager, ILogicEventManager evManager, IVField field, int cardId) : IVCardEventManager_internal
{
    readonly IVField m_Field = field;
    readonly int m_CardId = cardId;
    bool m_IsComplexAttackCatched;
    bool m_IsComplexDamageCatched;
    bool m_IsDisposed;

    public void Init()
    {
        evManager.GetInterface<ITurnEvents>().ev_OnTurnCommandIteration += OnTurnCommandIteration;
        var cards = evManager.GetInterface<ICardEvents>();
        cards.ev_OnBlockCardAction += OnBlockCardAction;
        cards.ev_OnResistantToDamage += OnResistantToDamage;
        cards.ev_OnDamage += OnDamage;
        cards.ev_OnCircleDamage += OnCircleDamage;
        cards.ev_OnBlockDamage += OnBlockDamage;
        cards.ev_OnTurnPenalty += OnTurnPenalty;
        cards.ev_OnBeforeHealth += OnBeforeHealth;
        cards.ev_OnTakeHealth += OnTakeHealth;
        cards.ev_OnCardStartMoving += OnCardStartMoving;
        cards.ev_OnChangePos += OnChangePos;
        cards.ev_OnCardChangeDropMana += OnCardChangeDropMana;
        cards.ev_OnMistressRemoveCells += OnMistressRemoveCells;
        cards.ev_OnWitcherPreparingBlow += OnWitcherPreparingBlow;
        cards.ev_OnWitcherStartBlow += OnWitcherStartBlow;
        cards.ev_OnWitcherCardBlow += OnWitcherCardBlow;
        cards.ev_OnShamanHeal += OnShamanHeal;
        cards.ev_OnShamanHealOnStartTurn += OnShamanHealOnStartTurn;
        cards.ev_OnMummyMakeScarab += OnMummyMakeScarab;
        cards.ev_OnOnWarlordMakeBuff += OnOnWarlordMakeBuff;
        cards.ev_OnOnDryadMakeBuff += OnOnDryadMakeBuff;
        cards.ev_OnNecromancerBeforeReanimateCard += OnNecromancerBeforeReanimateCard;
        cards.ev_OnNecromancerReanimateCard += OnNecromancerReanimateCard;
        cards.ev_OnGenieManaBuff += OnGenieManaBuff;
        cards.ev_OnIllusionistMakeCopy += OnIllusionistMakeCopy;
        cards.ev_OnThiefStealMana += OnThiefStealMana;
        cards.ev_OnThiefRetrieveMana += OnThiefRetrieveMana;
        cards.ev_OnSuccubusTame += OnSuccubusTame;
        cards.ev_OnTornadoBreakTraps += OnTornadoBreakTraps;
        cards.ev_OnSysScarabBreakTrapsAndDestroy += OnSysScarabBreakTrapsAndDestroy;
        cards.ev_OnSysRayBreakTrapsAndDestroy += OnSysRayBreakTrapsAndDestroy;
        cards.ev_OnChainAttackStartMoving += OnChainAttackStartMoving;
        cards.ev_OnChainAttackAttak += OnChainAttackAttak;
        cards.ev_OnChainAttackAttakBlock += OnChainAttackAttakBlock;
        cards.ev_OnChainAttackLastAttackWithMove += OnChainAttackLastAttackWithMove;
        cards.ev_OnChainAttackMoveFirstContact += OnChainAttackMoveFirstContact;
        cards.ev_OnChainAttackTryToPushFirstCard += OnChainAttackTryToPushFirstCard;
        cards.ev_OnChainAttackMoveDamage += OnChainAttackMoveDamage;
        cards.ev_OnCellAttak += OnCellAttak;
        cards.ev_OnInertiaMove += OnInertiaMove;
        cards.ev_OnPushFromCard += OnPushFromCard;
        cards.ev_OnAttackWithSlightBias += OnAttackWithSlightBias;
        cards.ev_OnPushCard += OnPushCard;
        cards.ev_OnRetreatStart += OnRetreatStart;
        cards.ev_OnTeleportRetreatStart += OnTeleportRetreatStart;
        cards.ev_OnTeleporting += OnTeleporting;
        cards.ev_OnTeleportComplete += OnTeleportComplete;
        cards.ev_OnImpParentHide += OnImpParentHide;
        cards.ev_OnImpCreate += OnImpCreate;
        cards.ev_OnImpMoveToEndPos += OnImpMoveToEndPos;
        cards.ev_OnImpMoveComplete += OnImpMoveComplete;
        cards.ev_OnPrinceOfSilenceApplyInvisible += OnPrinceOfSilenceApplyInvisible;
        cards.ev_OnSysStoneChangeState += OnSysStoneChangeState;
    }

    public void Dispose()
    {
        if (m_IsDisposed)
            return;
        m_IsDisposed = true;
        evManager.GetInterface<ITurnEvents>().ev_OnTurnCommandIteration -= OnTurnCommandIteration;
        var cards = evManager.GetInterface<ICardEvents>();
        cards.ev_OnBlockCardAction -= OnBlockCardAction;
        cards.ev_OnResistantToDamage -= OnResistantToDamage;
        cards.ev_OnDamage -= OnDamage;
        cards.ev_OnCircleDamage -= OnCircleDamage;
        cards.ev_OnBlockDamage -= OnBlockDamage;
        cards.ev_OnTurnPenalty -= OnTurnPenalty;
        cards.ev_OnBeforeHealth -= OnBeforeHealth;
        cards.ev_OnTakeHealth -= OnTakeHealth;
        cards.ev_OnCardStartMoving -= OnCardStartMoving;
        cards.ev_OnChangePos -= OnChangePos;
        cards.ev_OnCardChangeDropMana -= OnCardChangeDropMana;
        cards.ev_OnMistressRemoveCells -= OnMistressRemoveCells;
        cards.ev_OnWitcherPreparingBlow -= OnWitcherPreparingBlow;
        cards.ev_OnWitcherStartBlow -= OnWitcherStartBlow;
        cards.ev_OnWitcherCardBlow -= OnWitcherCardBlow;
        cards.ev_OnShamanHeal -= OnShamanHeal;
        cards.ev_OnShamanHealOnStartTurn -= OnShamanHealOnStartTurn;
        cards.ev_OnMummyMakeScarab -= OnMummyMakeScarab;
        cards.ev_OnOnWarlordMakeBuff -= OnOnWarlordMakeBuff;
        cards.ev_OnOnDryadMakeBuff -= OnOnDryadMakeBuff;
        cards.ev_OnNecromancerBeforeReanimateCard -= OnNecromancerBeforeReanimateCard;
        cards.ev_OnNecromancerReanimateCard -= OnNecromancerReanimateCard;
        cards.ev_OnGenieManaBuff -= OnGenieManaBuff;
        cards.ev_OnIllusionistMakeCopy -= OnIllusionistMakeCopy;
        cards.ev_OnThiefStealMana -= OnThiefStealMana;
        cards.ev_OnThiefRetrieveMana -= OnThiefRetrieveMana;
        cards.ev_OnSuccubusTame -= OnSuccubusTame;
        cards.ev_OnTornadoBreakTraps -= OnTornadoBreakTraps;
        cards.ev_OnSysScarabBreakTrapsAndDestroy -= OnSysScarabBreakTrapsAndDestroy;
        cards.ev_OnSysRayBreakTrapsAndDestroy -= OnSysRayBreakTrapsAndDestroy;
        cards.ev_OnChainAttackStartMoving -= OnChainAttackStartMoving;
        cards.ev_OnChainAttackAttak -= OnChainAttackAttak;
        cards.ev_OnChainAttackAttakBlock -= OnChainAttackAttakBlock;
        cards.ev_OnChainAttackLastAttackWithMove -= OnChainAttackLastAttackWithMove;
        cards.ev_OnChainAttackMoveFirstContact -= OnChainAttackMoveFirstContact;
        cards.ev_OnChainAttackTryToPushFirstCard -= OnChainAttackTryToPushFirstCard;
        cards.ev_OnChainAttackMoveDamage -= OnChainAttackMoveDamage;
        cards.ev_OnCellAttak -= OnCellAttak;
        cards.ev_OnInertiaMove -= OnInertiaMove;
        cards.ev_OnPushFromCard -= OnPushFromCard;
        cards.ev_OnAttackWithSlightBias -= OnAttackWithSlightBias;
        cards.ev_OnPushCard -= OnPushCard;
        cards.ev_OnRetreatStart -= OnRetreatStart;
        cards.ev_OnTeleportRetreatStart -= OnTeleportRetreatStart;
        cards.ev_OnTeleporting -= OnTeleporting;
        cards.ev_OnTeleportComplete -= OnTeleportComplete;
        cards.ev_OnImpParentHide -= OnImpParentHide;
        cards.ev_OnImpCreate -= OnImpCreate;
        cards.ev_OnImpMoveToEndPos -= OnImpMoveToEndPos;
        cards.ev_OnImpMoveComplete -= OnImpMoveComplete;
        cards.ev_OnPrinceOfSilenceApplyInvisible -= OnPrinceOfSilenceApplyInvisible;
        cards.ev_OnSysStoneChangeState -= OnSysStoneChangeState;
    }

    // Each frame has a time of its own, so it is asked for when the event comes.
    float Seconds(int iterations) => iterations * visualManager.pr_IterationTime;

    void OnTurnCommandIteration() => m_IsComplexAttackCatched = m_IsComplexDamageCatched = false;
}
