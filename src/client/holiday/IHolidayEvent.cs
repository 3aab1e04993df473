namespace HolidayEvents;

public delegate void dOnItemsChangeCount(int oldVal, int newVal);
public delegate void dOnStageChangeState(int stageIndex);

/// <summary>The current holiday event.</summary>
public interface IHolidayEvent
{
    eHolidayEvents pr_EventType { get; }

    /// <summary>Seconds until the event ends; between two events, until the next one begins.</summary>
    uint pr_RemainingTime { get; }

    /// <summary>Returns the event as the interface for its kind, such as <see cref="IStagesEvent"/>; null if it is of another kind.</summary>
    T? To<T>() where T : class;
}

/// <summary>A holiday event in which the player collects items. It has several stages, each with a reward for a number of items.</summary>
public interface IStagesEvent : IHolidayEvent
{
    /// <summary>Number of collected items.</summary>
    int pr_Count { get; }

    /// <summary>Number of items that the last stage needs.</summary>
    int pr_MaxCount { get; }

    int pr_StagesCount { get; }

    /// <summary>True while the player can collect further items.</summary>
    bool IsCollecting => pr_RemainingTime > 0 && pr_Count < pr_MaxCount;

    /// <summary>Adds one item, unless the event is over or the last stage is reached.</summary>
    void Inc();

    /// <summary>Returns the number of items that the stage needs.</summary>
    int GetGoal(int i);

    int GetGoldCountForStage(int i);

    /// <summary>Returns true if the player has taken the reward of the stage.</summary>
    bool IsStageComplete(int i);

    /// <summary>Called when the player takes the reward of the stage.</summary>
    void MarkStageAsComplete(int i);

    event dOnItemsChangeCount? ev_OnChangeCount;
    event dOnStageChangeState? ev_OnStageChangeState;

    /// <summary>Returns true if the player has reached the stage and not taken its reward yet.</summary>
    bool IsCanTake(int i) => pr_Count >= GetGoal(i) && !IsStageComplete(i);
}

/// <summary>A Halloween event, in which the player collects pumpkins.</summary>
public interface IHalloweenEvent : IStagesEvent
{
    void IncPumpkinsCount() => Inc();
    int pr_MaxPumplinsCount => pr_MaxCount;
    int pr_PumpkinsCount => pr_Count;
    int GetPumpkinsForStage(int i) => GetGoal(i);
    event dOnItemsChangeCount? ev_OnPumpkinsChangeCount { add => ev_OnChangeCount += value; remove => ev_OnChangeCount -= value; }
}

/// <summary>A New Year event, in which the player collects items.</summary>
public interface INewYearEvent : IStagesEvent
{
    void IncItemsCount() => Inc();
    int pr_MaxItemsCount => pr_MaxCount;
    int pr_ItemsCount => pr_Count;
    int GetItemsForStage(int i) => GetGoal(i);
    event dOnItemsChangeCount? ev_OnItemsChangeCount { add => ev_OnChangeCount += value; remove => ev_OnChangeCount -= value; }
}

/// <summary>A Christmas event, in which the player collects items.</summary>
public interface IChristmasEvent : IStagesEvent
{
    void IncItemsCount() => Inc();
    int pr_MaxItemsCount => pr_MaxCount;
    int pr_ItemsCount => pr_Count;
    int GetItemsForStage(int i) => GetGoal(i);
    event dOnItemsChangeCount? ev_OnItemsChangeCount { add => ev_OnChangeCount += value; remove => ev_OnChangeCount -= value; }
}

/// <summary>A holiday event in which the player earns stones of several colours, and gets a chest when he has all of them.</summary>
public interface IMagicStonesEvent : IHolidayEvent
{
    void Inc(eMagicStones stoneType);
    int GetStoneCount(eMagicStones stoneType);
    int GetMaxStonesCount(eMagicStones stoneType);

    /// <summary>The colours of the stones that the player needs in this event.</summary>
    eMagicStones[] pr_Wanted => [.. Enum.GetValues<eMagicStones>()[..^1].Where(stone => GetMaxStonesCount(stone) > 0)];

    bool pr_IsCanTakeReward { get; }
    bool pr_IsRewardTaken { get; }
    void TakeReward();
}

/// <summary>Stands for the time between two holiday events. The next one may already be known.</summary>
public interface IEmptyEvent : IHolidayEvent
{
    bool pr_IsNextEventExist { get; }

    /// <summary>The type of the next event; <see cref="eHolidayEvents.EMPTY"/> if none is known.</summary>
    eHolidayEvents pr_NextEvent { get; }
}
