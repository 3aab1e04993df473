using NetWork;

namespace Prof;

/// <summary>The stored progress in a magic stones event.</summary>
public sealed class ProfMagicStonesEvent(IDataObject dataObject) : ProfHolidayEvent(dataObject), IProfMagicStonesEvent
{
    public bool pr_IsRewardTaken => Internal.Get("is_taken", false);

    IDataObject Stones => Internal.GetDataObjOrCreate("stones");

    public void Inc(eMagicStones stoneType) => Stones.Inc(MagicStonesEnumConvert.ToStr(stoneType));
    public int GetStoneCount(eMagicStones stoneType) => Stones.Get(MagicStonesEnumConvert.ToStr(stoneType), 0);
    public void TakeReward() => Internal.Add("is_taken", true);

    protected override eHolidayEvents GetEventType() => eHolidayEvents.MAGIC_STONES;
}
