using NetWork;

namespace Prof;

/// <summary>The stored progress in a Halloween event.</summary>
public sealed class ProfHalloweenEvent(IDataObject dataObject) : ProfStagesEvent(dataObject, "pumpkins_count"), IProfHalloweenEvent
{
    public int pr_PumpkinsCount
    {
        get => pr_Count;
        set => pr_Count = value;
    }

    protected override eHolidayEvents GetEventType() => eHolidayEvents.HALLOWEEN;
}
