namespace GameModel;

/// <summary>Counts a player's quest progress in one battle.</summary>
sealed class BattleQuests(ePlayer player, IModelContext modelContext)
{
    const int MAX_MANA_OF_CHEAP_CARD = 6;
    const int ULTIMATES_FOR_QUEST = 4;
    const int ATTACKERS_FOR_QUEST = 3;
    const int TORNADO_HITS_FOR_QUEST = 3;
    const int KILLS_FOR_ABSOLUTE_VICTORY = 8;

    /// <summary>All quests in the order in which a battle's result lists them: by name, but with Q_ABSOLUTE_VICTORY last.</summary>
    static readonly eQuest[] s_Quests = [.. Enum.GetValues<eQuest>()[..^1].OrderBy(static quest => quest == eQuest.Q_ABSOLUTE_VICTORY).ThenBy(Quest.ToStr, StringComparer.Ordinal)];

    readonly int[] m_Counts = new int[(int)eQuest._END];
    readonly HashSet<ICard> m_AttackersInTurn = new(ReferenceEqualityComparer.Instance);
    int m_TornadoHits;
    int m_Ultimates;

    /// <summary>Numbers of collected items, in the order of <see cref="IBattleQuestsManager.GetFoundItems"/>.</summary>
    public byte[] FoundItems { get; } = new byte[1 + (int)eMagicStones._END];

    public void Count(eQuest quest) => m_Counts[(int)quest]++;

    public Dictionary<eQuest, int> GetNotEmpty()
    {
        m_Counts[(int)eQuest.Q_IMMORTAL_WARRIOR] = IsFirstCardAlive() ? 1 : 0;
        m_Counts[(int)eQuest.Q_ABSOLUTE_VICTORY] = modelContext.GetPlayerStack(Player.GetOpponent(player)).GetFixedKilledCardsCount() >= KILLS_FOR_ABSOLUTE_VICTORY ? 1 : 0;
        var counts = new Dictionary<eQuest, int>();
        foreach (var quest in s_Quests)
            if (m_Counts[(int)quest] > 0)
                counts[quest] = m_Counts[(int)quest];
        return counts;
    }

    bool IsFirstCardAlive() => Array.Exists(modelContext.GetField().GetAllCards(), card => card.pr_IsFirstDistribution && card.GetPlayer() == player);

    public void OnAddCardOnField(ProfConfig.ICard card)
    {
        switch (card.pr_RoleType)
        {
            case eRoleType.DAMAGE_DEALER:
                Count(eQuest.Q_FIELD_COMMANDER);
                break;
            case eRoleType.SUPPORT:
                Count(eQuest.Q_ARCHMAGE);
                Count(eQuest.Q_BIG_HUNT);
                break;
            case eRoleType.TANK:
                Count(eQuest.Q_LORD_OF_THE_ELEMENTS);
                break;
        }
        switch (card.pr_Rarity)
        {
            case eCardRarity.COMMON:
                Count(eQuest.Q_COMMON_TILES);
                break;
            case eCardRarity.RARE:
                Count(eQuest.Q_RARE_TILES);
                break;
            case eCardRarity.EPIC:
                Count(eQuest.Q_EPIC_TILES);
                break;
            case eCardRarity.LEGENDARY:
                Count(eQuest.Q_LEGENDARY_TILES);
                break;
        }
        if (card.pr_Mana > MAX_MANA_OF_CHEAP_CARD)
            Count(eQuest.Q_MANA_MORE_MANA);
    }

    public void OnUseUltimate()
    {
        if (++m_Ultimates == ULTIMATES_FOR_QUEST)
            Count(eQuest.Q_YOUR_ADVANTAGE);
    }

    public void OnTurnStart() => m_AttackersInTurn.Clear();

    public void OnTurnEnd()
    {
        if (m_AttackersInTurn.Count >= ATTACKERS_FOR_QUEST)
            Count(eQuest.Q_YOUR_SUPER_EFFICIENCY);
    }

    public void OnAttackCommandStart() => m_TornadoHits = 0;

    public void OnAttackCommandEnd()
    {
        if (m_TornadoHits >= TORNADO_HITS_FOR_QUEST)
            Count(eQuest.Q_LORD_OF_THE_WINDS);
    }

    public void OnCardAttack(ICard attacker)
    {
        m_AttackersInTurn.Add(attacker);
        if (attacker.IsContainsBloodsucker(eBloodsucker.BUFF_ATTACK))
            Count(eQuest.Q_POWER_ATTACK);
        if (attacker.GetCardSoul().GetCardInfo().GetCardType() == eCard.TORNADO)
            m_TornadoHits++;
    }
}
