using Game;

namespace GameModel;

/// <summary>The feats that each player has achieved in this battle.</summary>
public interface IBattleQuestsManager
{
    Dictionary<eQuest, int> GetNotEmptyQuests(ePlayer player);
}

/// <summary>The model reports feats here.</summary>
public interface IBattleQuestsManager_write : IBattleQuestsManager
{
    void OnUseUltimate(ePlayer player);
    void OnPlayerTurnStart(ePlayer player);
    void OnPlayerTurnEnd(ePlayer player);
    void OnAttackCommandStart(ePlayer player);
    void OnAttackCommandEnd(ePlayer player);
    void OnAddCardOnField(ePlayer player, eCard cardType);
    void OnCardAttack(ICard cardWhoAttack);
    void OnSummingBlowWithCyclop(ePlayer player);
    void OnFreezingBlow(ePlayer player);
    void OnLightningStrike(ePlayer player);
    void OnDarkKnightWeakenAttack(ePlayer player);
    void OnDryadBuff(ePlayer player);
    void OnWaterShield(ePlayer player);
    void OnAddTrapOnField(ePlayer player);
    void OnWarriorScaleAttack(ePlayer player);
    void OnFieldDoctorHeal(ePlayer player);
    void OnQuickDeath(ePlayer player);
    void OnSlyPlan(ePlayer player);
}

/// <summary>The quests count what they hear here.</summary>
public interface IBattleQuestsManager_internal
{
    IModelContext pr_ModelContext { get; }
    event Action<ePlayer>? ev_OnUseUltimate;
    event Action<ePlayer>? ev_OnPlayerTurnStart;
    event Action<ePlayer>? ev_OnPlayerTurnEnd;
    event Action<ePlayer>? ev_OnAttackCommandStart;
    event Action<ePlayer>? ev_OnAttackCommandEnd;
    event Action<ePlayer, eCard>? ev_OnAddCardOnField;
    event Action<ICard>? ev_OnCardAttack;
    event Action<ePlayer>? ev_OnSummingBlowWithCyclop;
    event Action<ePlayer>? ev_OnFreezingBlow;
    event Action<ePlayer>? ev_OnLightningStike;
    event Action<ePlayer>? ev_OnDarkKnightWeakenAttack;
    event Action<ePlayer>? ev_OnDryadBuff;
    event Action<ePlayer>? ev_OnWaterShield;
    event Action<ePlayer>? ev_OnAddTrapOnField;
    event Action<ePlayer>? ev_OnWarriorScaleAttack;
    event Action<ePlayer>? ev_OnFieldDoctorHeal;
    event Action<ePlayer>? ev_OnQuickDeath;
    event Action<ePlayer>? ev_OnSlyPlan;
}

public interface IBattleQuest
{
    ePlayer pr_Player { get; }
    eQuest pr_QuestType { get; }
    int pr_Count { get; }
}
