using NetWork;

namespace Prof;

/// <summary>Read access to a player's answers when he was asked to rate the game. Empty, because the game never reads the answers of other players. For the player on this device, see <see cref="IProfilerRateWrite"/>.</summary>
public interface IProfilerRateRead;

/// <summary>The player's answer to the question whether he wants to rate the game.</summary>
public interface IRateEvent
{
    /// <summary>Number of days since the answer.</summary>
    int pr_DaysFromEvent { get; }

    /// <summary>True if the player has opened the store page or sent feedback.</summary>
    bool pr_IsSuccess { get; }

    /// <summary>The player's rating from 1 to 5; 0 if he has selected none.</summary>
    int pr_RateValue { get; }
}

/// <summary>Remembers when the player was asked to rate the game, and what he answered.</summary>
public interface IProfilerRateWrite : IProfilerRateRead
{
    IRateEvent? pr_LastRateEvent { get; }

    /// <summary>Number of times that the player has answered.</summary>
    int pr_TryCount { get; }

    void WriteRateEvent(bool isSuccess, int rateValue);
}

/// <summary>The part of the profile with the player's answers when he was asked to rate the game.</summary>
public sealed class ProfilerRate(ICounterTimeStamp timeStamp) : ProfilerBase("prof_rate"), IProfilerRateWrite
{
    public IRateEvent? pr_LastRateEvent => pr_MyDataObject.GetDataObj("last_ev") is { } answer ? new RateEvent(answer, timeStamp) : null;
    public int pr_TryCount => pr_MyDataObject.Get("counter", 0);

    public void WriteRateEvent(bool isSuccess, int rateValue)
    {
        pr_MyDataObject.Inc("counter");
        var answer = pr_MyDataObject.GetDataObjOrCreate("last_ev");
        answer.Add("dt", timeStamp.pr_TimeStamp);
        answer.Add("is_success", isSuccess);
        answer.Add("rate_val", rateValue);
    }

    /// <summary>A stored answer.</summary>
    public sealed class RateEvent(IDataObject dataObject, ICounterTimeStamp timeStamp) : IRateEvent
    {
        public int pr_DaysFromEvent => (timeStamp.pr_TimeStamp - dataObject.ForcedGetDateTime("dt")).Days;
        public bool pr_IsSuccess => dataObject.ForcedGetBool("is_success");
        public int pr_RateValue => dataObject.ForcedGetInt("rate_val");
    }
}
