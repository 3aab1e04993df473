namespace Prof;

/// <summary>Whether a free chest is ready.</summary>
public enum eChestFreeState
{
    WAITING = 0,
    POSSIBLE_OPEN = 1,
}

/// <summary>The displayed state and number of the free chests.</summary>
public interface IProfilerChestFreeDeffered
{
    eChestFreeState pr_State { get; }
    int pr_ChestsCount { get; }
    event Action<eChestFreeState>? ev_OnChangeState;
    event Action<int>? ev_OnChangeCount;
}

/// <summary>Read access to the free chests, which become ready from time to time.</summary>
public interface IProfilerChestFreeRead
{
    IProfilerChestFreeDeffered pr_Deffered { get; }
    eChestFreeState pr_State { get; }
    int pr_ChestsCount { get; }

    /// <summary>Seconds until a free chest is ready; 0 if there already is one.</summary>
    int pr_Ticks { get; }

    event Action<int>? ev_OnUpdateTicks;
}

/// <summary>Write access to the free chests.</summary>
public interface IProfilerChestFreeWrite : IProfilerChestFreeRead
{
    void TakeChest();
    void ResetToDefault();
}
