using NetWork;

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

public sealed class ProfilerRate(ICounterTimeStamp timeStamp) : ProfilerBase("prof_rate"), IProfilerRateWrite
{
    public IRateEvent? pr_LastRateEvent => pr_MyDataObject.GetDataObj("last_ev") is { } rated ? new RateEvent(rated, timeStamp) : null;
    public int pr_TryCount => pr_MyDataObject.Get("counter", 0);

    public void WriteRateEvent(bool isSuccess, int rateValue)
    {
        pr_MyDataObject.Inc("counter");
        var rated = pr_MyDataObject.GetDataObjOrCreate("last_ev");
        rated.Add("dt", timeStamp.pr_TimeStamp);
        rated.Add("is_success", isSuccess);
        rated.Add("rate_val", rateValue);
    }

    public sealed class RateEvent(IDataObject dataObject, ICounterTimeStamp timeStamp) : IRateEvent
    {
        public int pr_DaysFromEvent => (timeStamp.pr_TimeStamp - dataObject.ForcedGetDateTime("dt")).Days;
        public bool pr_IsSuccess => dataObject.ForcedGetBool("is_success");
        public int pr_RateValue => dataObject.ForcedGetInt("rate_val");
    }
}
