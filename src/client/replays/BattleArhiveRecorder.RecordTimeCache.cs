partial class BattleArhiveRecorder
{
    /// <summary>The cached number of times that a recorded battle was watched. It expires after some time.</summary>
    public interface IRecordTimeCache
    {
        int pr_Count { get; }
        void IncCount();
        bool IsCacheValid(DateTime timeStamp, int viewCounterCacheTime_sec);
        void ForcedSetCurrentTimeStamp(DateTime timeStamp);
    }

    /// <summary>Stores how often a recorded battle was watched, and when this number was loaded.</summary>
    public sealed class RecordTimeCache(int count, DateTime timeCreated) : IRecordTimeCache
    {
        DateTime m_TimeCreated = timeCreated;

        public int pr_Count { get; private set; } = count;

        public void IncCount() => pr_Count++;
        public bool IsCacheValid(DateTime timeStamp, int viewCounterCacheTime_sec) => (timeStamp - m_TimeCreated).TotalSeconds < viewCounterCacheTime_sec;
        public void ForcedSetCurrentTimeStamp(DateTime timeStamp) => m_TimeCreated = timeStamp;
    }
}
