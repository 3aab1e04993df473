using NetWork;

namespace ProfConfig;

/// <summary>The bots for a range of ratings. Not used by the game.</summary>
public sealed class BotConfRange(IDataObject dataObj) : IBotConfRange
{
    public int pr_Max => dataObj.ForcedGetInt("max");

    public IBotConfRangeObj[] pr_Bots { get; } =
        dataObj.Array("bots").Views<IBotConfRangeObj>(bot => new BotConfRangeObj(bot));
}

/// <summary>One of the bots for a range of ratings, and the probability that it is chosen. Not used by the game.</summary>
public sealed class BotConfRangeObj(IDataObject dataObj) : IBotConfRangeObj
{
    public string pr_PresetType => dataObj.ForcedGetString("type");
    public float pr_Probability => dataObj.ForcedGetFloat("probability");
}
