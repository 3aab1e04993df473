using NetWork;

namespace ProfConfig;

public sealed class CardUpgradeValue(IDataObject dataObject) : ICardUpgradeValue
{
    public int pr_Value => dataObject.ForcedGetInt("val");
    public float pr_MaxOutRatio => dataObject.ForcedGetFloat("mo_ratio");
    public float pr_Base => dataObject.ForcedGetFloat("base");
}
