/// <summary>The events of one card, with views for ids and seconds for iterations.</summary>
public interface IVCardEventManager
{
    event VCardEventManager.dOnBlockCardAction? ev_OnBlockCardAction;
    event VCardEventManager.dOnResistantToDamage? ev_OnResistantToDamage;
    event VCardEventManager.dOnCardDamage? ev_OnDamage;
    event VCardEventManager.dOnCardAttack? ev_OnCardAttack;
    event VCardEventManager.dOnCardCircleDamage? ev_OnCircleDamage;
    event VCardEventManager.dOnCardBlockDamage? ev_OnBlockDamage;
    event VCardEventManager.dOnMistressRemoveCells? ev_OnMistressRemoveCells;
    event VCardEventManager.dOnWitcherPreparingBlow? ev_OnWitcherPreparingBlow;
    event VCardEventManager.dOnWitcherStartBlow? ev_OnWitcherStartBlow;
    event VCardEventManager.dOnWitcherCardBlow? ev_OnWitcherCardBlow;
    event VCardEventManager.dOnShamanHeal? ev_OnShamanHeal;
    event VCardEventManager.dOnShamanHealOnStartTurn? ev_OnShamanHealOnStartTurn;
    event VCardEventManager.dOnTurnPenalty? ev_OnTurnPenalty;
    event VCardEventManager.dOnCardBeforeHealth? ev_OnBeforeHealth;
    event VCardEventManager.dOnCardBeforeHealthFromDoctor? ev_OnBeforeHealthFromDoctor;
    event VCardEventManager.dOnCardTakeHealth? ev_OnTakeHealth;
    event VCardEventManager.dOnCardStartMoving? ev_OnCardStartMoving;
    event VCardEventManager.dOnCardChangePos? ev_OnChangePos;
    event VCardEventManager.dOnCardChangeDropMana? ev_OnCardChangeDropMana;
    event VCardEventManager.dOnMummyMakeScarab? ev_OnMummyMakeScarab;
    event VCardEventManager.dOnOnWarlordMakeBuff? ev_OnOnWarlordMakeBuff;
    event VCardEventManager.dOnOnDryadMakeBuff? ev_OnOnDryadMakeBuff;
    event VCardEventManager.dOnNecromancerBeforeReanimateCard? ev_OnNecromancerBeforeReanimateCard;
    event VCardEventManager.dOnNecromancerReanimateCard? ev_OnNecromancerReanimateCard;
    event VCardEventManager.dOnGenieManaBuff? ev_OnGenieManaBuff;
    event VCardEventManager.dOnIllusionistMakeCopy? ev_OnIllusionistMakeCopy;
    event VCardEventManager.dOnIllusionistCopyCreation? ev_OnIllusionistCopyCreation;
    event VCardEventManager.dOnThiefStealMana? ev_OnThiefStealMana;
    event VCardEventManager.dOnThiefRetrieveMana? ev_OnThiefRetrieveMana;
    event VCardEventManager.dOnSuccubusTame? ev_OnSuccubusTame;
    event VCardEventManager.dOnTornadoBreakTraps? ev_OnTornadoBreakTraps;
    event VCardEventManager.dOnSysScarabBreakTrapsAndDestroy? ev_OnSysScarabBreakTrapsAndDestroy;
    event VCardEventManager.dOnSysRayBreakTrapsAndDestroy? ev_OnSysRayBreakTrapsAndDestroy;
    event VCardEventManager.dOnChainAttackStartMoving? ev_OnChainAttackStartMoving;
    event VCardEventManager.dOnChainAttackAttak? ev_OnChainAttackAttak;
    event VCardEventManager.dOnChainAttackAttakBlock? ev_OnChainAttackAttakBlock;
    event VCardEventManager.dOnChainAttackLastAttackWithMove? ev_OnChainAttackLastAttackWithMove;
    event VCardEventManager.dOnChainAttackMoveFirstContact? ev_OnChainAttackMoveFirstContact;
    event VCardEventManager.dOnChainAttackMoveDamage? ev_OnChainAttackMoveDamage;
    event VCardEventManager.dOnChainAttackTryToPushFirstCard? ev_OnChainAttackTryToPushFirstCard;
    event VCardEventManager.dOnCellAttak? ev_OnCellAttak;
    event VCardEventManager.dOnInertiaMove? ev_OnInertiaMove;
    event VCardEventManager.dOnPushFromCard? ev_OnPushFromCard;
    event VCardEventManager.dOnPushCard? ev_OnPushCard;
    event VCardEventManager.dOnRetreatStart? ev_OnRetreatStart;
    event VCardEventManager.dOnTeleportRetreatStart? ev_OnTeleportRetreatStart;
    event VCardEventManager.dOnTeleporting? ev_OnTeleporting;
    event VCardEventManager.dOnTeleportComplete? ev_OnTeleportComplete;
    event VCardEventManager.dOnAttackWithSlightBias? ev_OnAttackWithSlightBias;
    event VCardEventManager.dOnImpParentHide? ev_OnImpParentHide;
    event VCardEventManager.dOnImpCreate? ev_OnImpCreate;
    event VCardEventManager.dOnImpMoveToEndPos? ev_OnImpMoveToEndPos;
    event VCardEventManager.dOnImpMoveComplete? ev_OnImpMoveComplete;
    event VCardEventManager.dOnPrinceOfSilenceApplyInvisible? ev_OnPrinceOfSilenceApplyInvisible;
    event VCardEventManager.dOnSysStoneChangeState? ev_OnSysStoneChangeState;
}

public interface IVCardEventManager_internal : IVCardEventManager
{
    void Init();
    void Dispose();
}
