namespace Prof;

/// <summary>The player's progress in the latest holiday event, and the holiday pack that was bought last.</summary>
public sealed class ProfilerHolidayEvents() : ProfilerBase("prof_holiday_events"), IProfilerHolidayEventsWrite
{
    public IProfHolidayEvent? pr_Current => Read("current");
    public IProfHolidayEvent? pr_Previous => Read("previous");

    IProfHolidayEvent? Read(string key) => pr_MyDataObject.GetDataObj(key) is { } stored ? ProfHolidayEventFactory.Create(stored) : null;

    public void ReturnToPrevious()
    {
        var previous = pr_MyDataObject.GetDataObj("previous");
        KeepCurrent();
        if (previous is not null)
            pr_MyDataObject.Add("current", previous);
    }

    void KeepCurrent()
    {
        if (pr_MyDataObject.GetDataObj("current") is not { } current)
            return;
        pr_MyDataObject.Remove("current");
        pr_MyDataObject.Add("previous", current);
    }

    public void RemoveCurrent() => pr_MyDataObject.Remove("current");

    public IProfHolidayEvent? CreateAndReplaceCurrent(eHolidayEvents eventType, DateTime dtCreate)
    {
        KeepCurrent();
        var current = pr_MyDataObject.GetDataObjOrCreate("current");
        ProfHolidayEvent.WriteHeader(current, eventType, dtCreate);
        return ProfHolidayEventFactory.Create(current);
    }

    public bool IsBuy(long confId) => pr_MyDataObject.TryGet("buy_pack_id", out long bought) && bought == confId;
    public void MarkBuy(long confId) => pr_MyDataObject.Add("buy_pack_id", confId);
}
