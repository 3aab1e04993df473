using NetWork;

namespace ProfConfig;

public sealed class BotConfRange(IDataObject dataObj) : IBotConfRange
{
    public int pr_Max => dataObj.ForcedGetInt("max");

    public IBotConfRangeObj[] pr_Bots { get; } =
        dataObj.Array("bots").Views<IBotConfRangeObj>(bot => new BotConfRangeObj(bot));
}

public sealed class BotConfRangeObj(IDataObject dataObj) : IBotConfRangeObj
{
    public string pr_PresetType => dataObj.ForcedGetString("type");
    public float pr_Probability => dataObj.ForcedGetFloat("probability");
}
