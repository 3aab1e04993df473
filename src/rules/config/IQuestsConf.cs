namespace ProfConfig;

public interface IQuestsConf
{
    int pr_QuestsCount { get; }

    /// <summary>Null for a quest that is not offered.</summary>
    IQuestConfParams? GetConcreteQuest(eQuest quest);

    eChest[] GetChestsChain(int index);
    int pr_ChestsChainsCount { get; }
    int GetChestsPoints(eChest chest);
    int pr_FreeChestPoints { get; }
    int pr_FreeChestTime_1_sec { get; }
    int pr_FreeChestTime_2_sec { get; }
    int pr_TimeBetweenQuests_sec { get; }
    int pr_TimeBetweenSkipQuests_sec { get; }
}

public interface IQuestConfParams
{
    eQuest pr_Quest { get; }
    int pr_Points { get; }
    int pr_NeedCount { get; }
    int pr_Gold { get; }
    int pr_Crystals { get; }
    int pr_Common { get; }
    int pr_Rare { get; }
    int pr_Epic { get; }
}
