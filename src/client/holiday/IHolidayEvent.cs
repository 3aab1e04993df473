namespace HolidayEvents;

public delegate void dOnItemsChangeCount(int oldVal, int newVal);
public delegate void dOnStageChangeState(int stageIndex);

/// <summary>A seasonal event that runs now.</summary>
public interface IHolidayEvent
{
    eHolidayEvents pr_EventType { get; }

    /// <summary>Whole seconds.</summary>
    uint pr_RemainingTime { get; }

    /// <summary>Null when the event is of another kind.</summary>
    T? To<T>() where T : class;
}

/// <summary>An event in which things are collected, whatever its kind calls them; each total that is reached has a reward.</summary>
public interface IStagesEvent : IHolidayEvent
{
    int pr_Count { get; }
    int pr_MaxCount { get; }
    int pr_StagesCount { get; }

    /// <summary>Whoever finds one more has it counted.</summary>
    bool IsCollecting => pr_RemainingTime > 0 && pr_Count < pr_MaxCount;

    /// <summary>Counts one, as long as the event runs and more are wanted.</summary>
    void Inc();

    int GetGoal(int i);
    int GetGoldCountForStage(int i);
    bool IsStageComplete(int i);
    void MarkStageAsComplete(int i);
    event dOnItemsChangeCount? ev_OnChangeCount;
    event dOnStageChangeState? ev_OnStageChangeState;

    /// <summary>Its goal is reached, and its reward not taken.</summary>
    bool IsCanTake(int i) => pr_Count >= GetGoal(i) && !IsStageComplete(i);
}

public interface IHalloweenEvent : IStagesEvent
{
    void IncPumpkinsCount() => Inc();
    int pr_MaxPumplinsCount => pr_MaxCount;
    int pr_PumpkinsCount => pr_Count;
    int GetPumpkinsForStage(int i) => GetGoal(i);
    event dOnItemsChangeCount? ev_OnPumpkinsChangeCount { add => ev_OnChangeCount += value; remove => ev_OnChangeCount -= value; }
}

public interface INewYearEvent : IStagesEvent
{
    void IncItemsCount() => Inc();
    int pr_MaxItemsCount => pr_MaxCount;
    int pr_ItemsCount => pr_Count;
    int GetItemsForStage(int i) => GetGoal(i);
    event dOnItemsChangeCount? ev_OnItemsChangeCount { add => ev_OnChangeCount += value; remove => ev_OnChangeCount -= value; }
}

public interface IChristmasEvent : IStagesEvent
{
    void IncItemsCount() => Inc();
    int pr_MaxItemsCount => pr_MaxCount;
    int pr_ItemsCount => pr_Count;
    int GetItemsForStage(int i) => GetGoal(i);
    event dOnItemsChangeCount? ev_OnItemsChangeCount { add => ev_OnChangeCount += value; remove => ev_OnChangeCount -= value; }
}

public interface IMagicStonesEvent : IHolidayEvent
{
    void Inc(eMagicStones stoneType);
    int GetStoneCount(eMagicStones stoneType);
    int GetMaxStonesCount(eMagicStones stoneType);

    /// <summary>The colours of which any are needed.</summary>
    eMagicStones[] pr_Wanted => [.. Enum.GetValues<eMagicStones>()[..^1].Where(stone => GetMaxStonesCount(stone) > 0)];

    bool pr_IsCanTakeReward { get; }
    bool pr_IsRewardTaken { get; }
    void TakeReward();
}

/// <summary>No event runs, but the next one may be known.</summary>
public interface IEmptyEvent : IHolidayEvent
{
    bool pr_IsNextEventExist { get; }

    /// <summary><see cref="eHolidayEvents.EMPTY"/> when there is none.</summary>
    eHolidayEvents pr_NextEvent { get; }
}
