using NetWork;

namespace Prof;

public sealed class ProfNewYearEvent(IDataObject dataObject) : ProfStagesEvent(dataObject, "items_count"), IProfNewYearEvent
{
    public int pr_ItemsCount
    {
        get => Items;
        set => Items = value;
    }

    protected override eHolidayEvents GetEventType() => eHolidayEvents.NEW_YEAR;
}
