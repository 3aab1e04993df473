namespace ProfConfig;

public interface IBotConf
{
    /// <summary>When not empty, every bot takes this preset.</summary>
    string pr_CheatBotPreset { get; }

    IBotConfCards pr_StrongCards { get; }
    IBotConfCards pr_MidCards { get; }
    IBotConfPreset[] pr_BotsPresets { get; }
    IBotConfRange[] pr_BotsRanges { get; }
    IBotConfPreset? GetBotPreset(string name);
}

public interface IBotConfCards
{
    eCard[] pr_Cards { get; }
}

public interface IBotConfPreset
{
    string pr_Type { get; }
    eCard[] pr_ExcludeCards { get; }
    int pr_StrongCardsCount { get; }
    int pr_MidCardsCount { get; }

    /// <summary>At most 1 while the local player is below arena 3.</summary>
    int pr_AddCardsLvl { get; }

    int pr_CardsCountWithAddLvl { get; }
    float pr_StupidAct_one { get; }
    bool pr_UseUlt { get; }
    float pr_PenaltyProbability { get; }
    float pr_WaitingCoef_one { get; }
    string[] pr_Heuristics { get; }
}

public interface IBotConfRange
{
    int pr_Max { get; }
    IBotConfRangeObj[] pr_Bots { get; }
}

public interface IBotConfRangeObj
{
    string pr_PresetType { get; }
    float pr_Probability { get; }
}
