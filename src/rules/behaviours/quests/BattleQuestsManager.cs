using Game;
using ProfConfig;

namespace GameModel;

/// <summary>Hears of the players' feats and tells the quests that count them. Every copy of a model makes one, so it must be cheap to make.</summary>
public sealed partial class BattleQuestsManager : IBattleQuestsManager_write, IBattleQuestsManager_internal
{
    readonly List<IBattleQuest> m_Quests = [];

    public BattleQuestsManager(IQM_Config config, IModelContext modelContext)
    {
        pr_ModelContext = modelContext;
        CreateQuests(config);
    }

    partial void CreateQuests(IQM_Config config);

    public IModelContext pr_ModelContext { get; }

    public event Action<ePlayer>? ev_OnUseUltimate;
    public event Action<ePlayer>? ev_OnPlayerTurnStart;
    public event Action<ePlayer>? ev_OnPlayerTurnEnd;
    public event Action<ePlayer>? ev_OnAttackCommandStart;
    public event Action<ePlayer>? ev_OnAttackCommandEnd;
    public event Action<ePlayer, eCard>? ev_OnAddCardOnField;
    public event Action<ICard>? ev_OnCardAttack;
    public event Action<ePlayer>? ev_OnSummingBlowWithCyclop;
    public event Action<ePlayer>? ev_OnFreezingBlow;
    public event Action<ePlayer>? ev_OnLightningStike;
    public event Action<ePlayer>? ev_OnDarkKnightWeakenAttack;
    public event Action<ePlayer>? ev_OnDryadBuff;
    public event Action<ePlayer>? ev_OnWaterShield;
    public event Action<ePlayer>? ev_OnAddTrapOnField;
    public event Action<ePlayer>? ev_OnWarriorScaleAttack;
    public event Action<ePlayer>? ev_OnFieldDoctorHeal;
    public event Action<ePlayer>? ev_OnQuickDeath;
    public event Action<ePlayer>? ev_OnSlyPlan;

    public void OnUseUltimate(ePlayer player) => ev_OnUseUltimate?.Invoke(player);
    public void OnPlayerTurnStart(ePlayer player) => ev_OnPlayerTurnStart?.Invoke(player);
    public void OnPlayerTurnEnd(ePlayer player) => ev_OnPlayerTurnEnd?.Invoke(player);
    public void OnAttackCommandStart(ePlayer player) => ev_OnAttackCommandStart?.Invoke(player);
    public void OnAttackCommandEnd(ePlayer player) => ev_OnAttackCommandEnd?.Invoke(player);
    public void OnAddCardOnField(ePlayer player, eCard cardType) => ev_OnAddCardOnField?.Invoke(player, cardType);
    public void OnCardAttack(ICard cardWhoAttack) => ev_OnCardAttack?.Invoke(cardWhoAttack);
    public void OnSummingBlowWithCyclop(ePlayer player) => ev_OnSummingBlowWithCyclop?.Invoke(player);
    public void OnFreezingBlow(ePlayer player) => ev_OnFreezingBlow?.Invoke(player);
    public void OnLightningStrike(ePlayer player) => ev_OnLightningStike?.Invoke(player);
    public void OnDarkKnightWeakenAttack(ePlayer player) => ev_OnDarkKnightWeakenAttack?.Invoke(player);
    public void OnDryadBuff(ePlayer player) => ev_OnDryadBuff?.Invoke(player);
    public void OnWaterShield(ePlayer player) => ev_OnWaterShield?.Invoke(player);
    public void OnAddTrapOnField(ePlayer player) => ev_OnAddTrapOnField?.Invoke(player);
    public void OnWarriorScaleAttack(ePlayer player) => ev_OnWarriorScaleAttack?.Invoke(player);
    public void OnFieldDoctorHeal(ePlayer player) => ev_OnFieldDoctorHeal?.Invoke(player);
    public void OnQuickDeath(ePlayer player) => ev_OnQuickDeath?.Invoke(player);
    public void OnSlyPlan(ePlayer player) => ev_OnSlyPlan?.Invoke(player);

    public Dictionary<eQuest, int> GetNotEmptyQuests(ePlayer player)
    {
        var counts = new Dictionary<eQuest, int>();
        foreach (var quest in m_Quests)
            if (quest.pr_Player == player && quest.pr_Count is > 0 and var count)
                counts[quest.pr_QuestType] = count;
        return counts;
    }
}
