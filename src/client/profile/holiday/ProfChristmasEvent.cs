using NetWork;

namespace Prof;

/// <summary>The player's progress in a holiday event, as stored in his profile.</summary>
public interface IProfHolidayEvent
{
    eHolidayEvents pr_EventType { get; }

    /// <summary>A time during the event, by which the event is found in the schedule.</summary>
    DateTime pr_DTCreate { get; }

    bool pr_IsComplete { get; }
    void MarkComplete();

    /// <summary>Returns the progress as the interface for its kind of event, such as <see cref="IProfHalloweenEvent"/>; null if the event is of another kind.</summary>
    T? To<T>() where T : class;
}

/// <summary>The player's progress in a Halloween event: his pumpkins, and the stages whose reward he has taken.</summary>
public interface IProfHalloweenEvent : IProfHolidayEvent
{
    int pr_PumpkinsCount { get; set; }
    bool IsStageComplete(int index);
    void MarkStageAsComplete(int index);
}

/// <summary>The player's progress in a magic stones event: his stones of each colour, and whether he has taken the reward.</summary>
public interface IProfMagicStonesEvent : IProfHolidayEvent
{
    void Inc(eMagicStones stoneType);
    int GetStoneCount(eMagicStones stoneType);
    bool pr_IsRewardTaken { get; }
    void TakeReward();
}

/// <summary>The player's progress in a New Year event: his items, and the stages whose reward he has taken.</summary>
public interface IProfNewYearEvent : IProfHolidayEvent
{
    int pr_ItemsCount { get; set; }
    bool IsStageComplete(int index);
    void MarkStageAsComplete(int index);
}

/// <summary>The player's progress in a Christmas event: his items, and the stages whose reward he has taken.</summary>
public interface IProfChristmasEvent : IProfHolidayEvent
{
    int pr_ItemsCount { get; set; }
    bool IsStageComplete(int index);
    void MarkStageAsComplete(int index);
}

/// <summary>Read access to a player's progress in holiday events. Empty, because the game never reads the progress of other players. For the player on this device, see <see cref="IProfilerHolidayEventsWrite"/>.</summary>
public interface IProfilerHolidayEventsRead;

/// <summary>Write access to the player's progress in holiday events.</summary>
public interface IProfilerHolidayEventsWrite : IProfilerHolidayEventsRead
{
    /// <summary>The progress in the current or the last event; null if there is none.</summary>
    IProfHolidayEvent? pr_Current { get; }

    /// <summary>
    /// Searches the earlier events for one whose progress satisfies the condition, and makes it the current one again. This is needed if a wrong
    /// clock has started another event in between.
    /// </summary>
    void ReturnTo(Predicate<IProfHolidayEvent> isWanted);

    void RemoveCurrent();
    IProfHolidayEvent? CreateAndReplaceCurrent(eHolidayEvents eventType, DateTime dtCreate);

    /// <summary>Returns true if the player has bought his last holiday pack during the event with this id.</summary>
    bool IsBuy(long confId);

    /// <summary>Remembers that the player has bought the holiday pack during the event with this id.</summary>
    void MarkBuy(long confId);
}

/// <summary>The stored progress in a Christmas event.</summary>
public sealed class ProfChristmasEvent(IDataObject dataObject) : ProfStagesEvent(dataObject, "items_count"), IProfChristmasEvent
{
    public int pr_ItemsCount
    {
        get => pr_Count;
        set => pr_Count = value;
    }

    protected override eHolidayEvents GetEventType() => eHolidayEvents.CHRISTMAS;
}
