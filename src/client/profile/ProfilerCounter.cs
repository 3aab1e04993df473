namespace Prof;

/// <summary>The part of the profile with the player's named countdowns.</summary>
public sealed class ProfilerCounter(ICounterTimeStamp counterTimeStamp) : ProfilerBase("prof_counter"), IProfilerCounterWrite
{
    readonly Dictionary<string, Counter> m_Counters = [];

    public ICounterWrite? GetCounter(string counterId) =>
        m_Counters.ContainsKey(counterId) || pr_MyDataObject.GetDataObj(counterId) is not null ? GetCounterOrCreate(counterId) : null;

    public ICounterWrite GetCounterOrCreate(string counterId)
    {
        if (!m_Counters.TryGetValue(counterId, out var counter))
            m_Counters[counterId] = counter = new(counterTimeStamp, pr_MyDataObject.GetDataObjOrCreate(counterId));
        return counter;
    }

    public void RemoveCounter(string counterId)
    {
        if (m_Counters.Remove(counterId, out var counter))
            counter.Dispose();
        pr_MyDataObject.Remove(counterId);
    }
}
