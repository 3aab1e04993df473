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
