using NetWork;

namespace ProfConfig;

/// <summary>The settings of the bots in normal battles.</summary>
public interface IBotConf
{
    /// <summary>If not empty, all bots in normal battles use the preset with this name.</summary>
    string pr_CheatBotPreset { get; }

    IBotConfCards pr_StrongCards { get; }
    IBotConfCards pr_MidCards { get; }
    IBotConfPreset[] pr_BotsPresets { get; }
    IBotConfRange[] pr_BotsRanges { get; }
    IBotConfPreset? GetBotPreset(string name);
}

/// <summary>A group of cards of similar strength, from which bots choose cards for their decks.</summary>
public interface IBotConfCards
{
    eCard[] pr_Cards { get; }
}

/// <summary>A type of bot: how strong its deck is, and how well it plays.</summary>
public interface IBotConfPreset
{
    string pr_Type { get; }
    eCard[] pr_ExcludeCards { get; }
    int pr_StrongCardsCount { get; }
    int pr_MidCardsCount { get; }

    /// <summary>
    /// Number of levels by which the first <see cref="pr_CardsCountWithAddLvl"/> cards of the bot's deck are raised; at most 1
    /// while the local player is below arena 3.
    /// </summary>
    int pr_AddCardsLvl { get; }

    int pr_CardsCountWithAddLvl { get; }
    float pr_StupidAct_one { get; }
    bool pr_UseUlt { get; }
    float pr_PenaltyProbability { get; }
    float pr_WaitingCoef_one { get; }
    string[] pr_Heuristics { get; }
}

/// <summary>The bots for a range of ratings. Not used by the game.</summary>
public interface IBotConfRange
{
    int pr_Max { get; }
    IBotConfRangeObj[] pr_Bots { get; }
}

/// <summary>One of the bots for a range of ratings, and the probability that it is chosen. Not used by the game.</summary>
public interface IBotConfRangeObj
{
    string pr_PresetType { get; }
    float pr_Probability { get; }
}

/// <summary>A type of bot: how strong its deck is, and how well it plays.</summary>
public sealed class BotConfPreset(IDataObject dataObj, ILocalPlayer localPlayer) : IBotConfPreset
{
    public string pr_Type => dataObj.ForcedGetString("type");
    public eCard[] pr_ExcludeCards => dataObj.Array("exclude_cards").Texts(CardEnumConvert.ToEnum);
    public int pr_StrongCardsCount => dataObj.ForcedGetInt("strong_cards");
    public int pr_MidCardsCount => dataObj.ForcedGetInt("mid_cards");

    public int pr_AddCardsLvl
    {
        get
        {
            var levels = dataObj.ForcedGetInt("add_cards_lvl");
            return levels > 1 && localPlayer.pr_Arena < 3 ? 1 : levels;
        }
    }

    public int pr_CardsCountWithAddLvl => dataObj.ForcedGetInt("cards_count_with_add_lvl");
    public float pr_StupidAct_one => dataObj.ForcedGetFloat("stupid_act");
    public bool pr_UseUlt => dataObj.ForcedGetString("use_ult") == "true";
    public float pr_PenaltyProbability => dataObj.ForcedGetFloat("penalty_probability");
    public float pr_WaitingCoef_one => dataObj.ForcedGetFloat("waiting_coef");
    public string[] pr_Heuristics => dataObj.Array("heuristics").Texts(name => name);
}
