namespace Prof;

public enum eChestFreeState
{
    WAITING = 0,
    POSSIBLE_OPEN = 1,
}

public interface IProfilerChestFreeDeffered
{
    eChestFreeState pr_State { get; }
    int pr_ChestsCount { get; }
    event Action<eChestFreeState>? ev_OnChangeState;
    event Action<int>? ev_OnChangeCount;
}

public interface IProfilerChestFreeRead
{
    IProfilerChestFreeDeffered pr_Deffered { get; }
    eChestFreeState pr_State { get; }
    int pr_ChestsCount { get; }

    /// <summary>Seconds until the next chest.</summary>
    int pr_Ticks { get; }

    event Action<int>? ev_OnUpdateTicks;
}

public interface IProfilerChestFreeWrite : IProfilerChestFreeRead
{
    void TakeChest();
    void ResetToDefault();
}
