using Quillmark.Engine;

namespace HolidayEvents;

public sealed class MagicStonesEvent_fake : IMagicStonesEvent
{
    const int NEEDED = 2;

    readonly DateTime m_CreateTime = Clock.Now;
    readonly Dictionary<eMagicStones, int> m_Stones = [];

    public eHolidayEvents pr_EventType => eHolidayEvents.MAGIC_STONES;
    public uint pr_RemainingTime => StagesEvent_fake.GetRemainingTime(m_CreateTime);
    public bool pr_IsCanTakeReward => m_Stones.Count == (int)eMagicStones._END && m_Stones.Values.All(static count => count >= NEEDED);
    public bool pr_IsRewardTaken { get; private set; }

    public T? To<T>() where T : class => this as T;
    public void Inc(eMagicStones stoneType) => m_Stones[stoneType] = GetStoneCount(stoneType) + 1;
    public int GetStoneCount(eMagicStones stoneType) => m_Stones.GetValueOrDefault(stoneType);
    public int GetMaxStonesCount(eMagicStones stoneType) => NEEDED;
    public void TakeReward() => pr_IsRewardTaken = true;
}
