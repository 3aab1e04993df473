using NetWork;

namespace Prof;

public sealed class ProfChristmasEvent(IDataObject dataObject) : ProfStagesEvent(dataObject, "items_count"), IProfChristmasEvent
{
    public int pr_ItemsCount
    {
        get => pr_Count;
        set => pr_Count = value;
    }

    protected override eHolidayEvents GetEventType() => eHolidayEvents.CHRISTMAS;
}
