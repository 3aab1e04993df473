namespace Prof;

public interface IProfilerRateRead;

/// <summary>How the player answered when asked to rate the game.</summary>
public interface IRateEvent
{
    int pr_DaysFromEvent { get; }
    bool pr_IsSuccess { get; }
    int pr_RateValue { get; }
}

public interface IProfilerRateWrite : IProfilerRateRead
{
    IRateEvent? pr_LastRateEvent { get; }
    int pr_TryCount { get; }
    void WriteRateEvent(bool isSuccess, int rateValue);
}
