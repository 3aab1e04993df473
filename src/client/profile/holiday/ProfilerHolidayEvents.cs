using NetWork;

namespace Prof;

/// <summary>The part of the profile with the player's progress in the latest holiday events, and the holiday pack that he has bought last.</summary>
public sealed class ProfilerHolidayEvents() : ProfilerBase("prof_holiday_events"), IProfilerHolidayEventsWrite
{
    /// <summary>Maximum number of earlier events whose progress is kept: more than there are in a year.</summary>
    const int MAX_EARLIER_EVENTS = 20;

    IDataArray Earlier => pr_MyDataObject.GetDataArrayOrCreate("earlier");

    public IProfHolidayEvent? pr_Current => pr_MyDataObject.GetDataObj("current") is { } stored ? ProfHolidayEventFactory.Create(stored) : null;

    public void ReturnTo(Predicate<IProfHolidayEvent> isWanted)
    {
        var earlier = Earlier;
        for (var i = earlier.GetCount() - 1; i >= 0; i--)
        {
            if (earlier.GetDataObj(i) is not { } stored || ProfHolidayEventFactory.Create(stored) is not { } progress || !isWanted(progress))
                continue;
            earlier.RemoveAt(i);
            KeepCurrent();
            pr_MyDataObject.Add("current", stored);
            return;
        }
    }

    void KeepCurrent()
    {
        if (pr_MyDataObject.GetDataObj("current") is not { } current)
            return;
        pr_MyDataObject.Remove("current");
        Earlier.Add(current);
        if (Earlier.GetCount() > MAX_EARLIER_EVENTS)
            Earlier.RemoveAt(0);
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
