namespace HolidayEvents;

/// <summary>What the running event has players collect on the field, whatever its kind calls it.</summary>
public sealed record HolidayCollection(Func<int> Count, Action Inc, int Max, Func<int, int> GoalOf, Func<int, bool> IsTaken)
{
    /// <summary>Null unless an event of that kind runs.</summary>
    public static HolidayCollection? Of(eHolidayEvents kind)
    {
        if (HolidayEventsManager.Inst?.pr_CurrentEvent is not { } current || current.pr_EventType != kind)
            return null;
        if (current.To<IHalloweenEvent>() is { } halloween)
            return new(() => halloween.pr_PumpkinsCount, halloween.IncPumpkinsCount, halloween.pr_MaxPumplinsCount, halloween.GetPumpkinsForStage, halloween.IsStageComplete);
        if (current.To<INewYearEvent>() is { } newYear)
            return new(() => newYear.pr_ItemsCount, newYear.IncItemsCount, newYear.pr_MaxItemsCount, newYear.GetItemsForStage, newYear.IsStageComplete);
        if (current.To<IChristmasEvent>() is { } christmas)
            return new(() => christmas.pr_ItemsCount, christmas.IncItemsCount, christmas.pr_MaxItemsCount, christmas.GetItemsForStage, christmas.IsStageComplete);
        return null;
    }
}
