namespace Prof;

/// <summary>The player's progress in the latest holiday event, and the holiday pack that was bought last.</summary>
public sealed class ProfilerHolidayEvents() : ProfilerBase("prof_holiday_events"), IProfilerHolidayEventsWrite
{
    public IProfHolidayEvent? pr_Current => pr_MyDataObject.GetDataObj("current") is { } current ? ProfHolidayEventFactory.Create(current) : null;

    public void RemoveCurrent() => pr_MyDataObject.Remove("current");

    public IProfHolidayEvent? CreateAndReplaceCurrent(eHolidayEvents eventType, DateTime dtCreate)
    {
        var current = pr_MyDataObject.GetDataObjOrCreate("current");
        current.Clear();
        ProfHolidayEvent.WriteHeader(current, eventType, dtCreate);
        return ProfHolidayEventFactory.Create(current);
    }

    public bool IsBuy(long confId) => pr_MyDataObject.TryGet("buy_pack_id", out long bought) && bought == confId;
    public void MarkBuy(long confId) => pr_MyDataObject.Add("buy_pack_id", confId);
}
