using NetWork;

namespace ProfConfig;

/// <summary>A configured value of a card that grows with its level.</summary>
public sealed class CardUpgradeValue(IDataObject dataObject) : ICardUpgradeValue
{
    public int pr_Value => dataObject.ForcedGetInt("val");
    public float pr_MaxOutRatio => dataObject.ForcedGetFloat("mo_ratio");
    public float pr_Base => dataObject.ForcedGetFloat("base");
}
