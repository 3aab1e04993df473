using NetWork;

namespace Prof;

/// <summary>The stored progress in a New Year event.</summary>
public sealed class ProfNewYearEvent(IDataObject dataObject) : ProfStagesEvent(dataObject, "items_count"), IProfNewYearEvent
{
    public int pr_ItemsCount
    {
        get => pr_Count;
        set => pr_Count = value;
    }

    protected override eHolidayEvents GetEventType() => eHolidayEvents.NEW_YEAR;
}
