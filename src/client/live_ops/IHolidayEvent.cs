namespace HolidayEvents;

public delegate void dOnHalloweenPumplinksChangeCount(int oldVal, int newVal);
public delegate void dOnNewYearObjChangeCount(int oldVal, int newVal);
public delegate void dOnChristmasObjChangeCount(int oldVal, int newVal);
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

public interface IHalloweenEvent : IHolidayEvent
{
    void IncPumpkinsCount();
    int pr_MaxPumplinsCount { get; }
    int pr_PumpkinsCount { get; }
    int pr_StagesCount { get; }
    int GetPumpkinsForStage(int i);
    void MarkStageAsComplete(int i);
    bool IsStageComplete(int i);
    int GetGoldCountForStage(int i);
    event dOnHalloweenPumplinksChangeCount? ev_OnPumpkinsChangeCount;
    event dOnStageChangeState? ev_OnStageChangeState;
}

public interface INewYearEvent : IHolidayEvent
{
    void IncItemsCount();
    int pr_MaxItemsCount { get; }
    int pr_ItemsCount { get; }
    int pr_StagesCount { get; }
    int GetItemsForStage(int i);
    void MarkStageAsComplete(int i);
    bool IsStageComplete(int i);
    int GetGoldCountForStage(int i);
    event dOnNewYearObjChangeCount? ev_OnItemsChangeCount;
    event dOnStageChangeState? ev_OnStageChangeState;
}

public interface IChristmasEvent : IHolidayEvent
{
    void IncItemsCount();
    int pr_MaxItemsCount { get; }
    int pr_ItemsCount { get; }
    int pr_StagesCount { get; }
    int GetItemsForStage(int i);
    void MarkStageAsComplete(int i);
    bool IsStageComplete(int i);
    int GetGoldCountForStage(int i);
    event dOnChristmasObjChangeCount? ev_OnItemsChangeCount;
    event dOnStageChangeState? ev_OnStageChangeState;
}

public interface IMagicStonesEvent : IHolidayEvent
{
    void Inc(eMagicStones stoneType);
    int GetStoneCount(eMagicStones stoneType);
    int GetMaxStonesCount(eMagicStones stoneType);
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
