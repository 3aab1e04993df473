namespace HolidayEvents;

/// <summary>A simulated magic stones event for developers.</summary>
public sealed class MagicStonesEvent_fake : IMagicStonesEvent
{
    readonly DateTime m_CreateTime = Clock.Now;
    readonly Dictionary<eMagicStones, int> m_Stones = [];

    public eHolidayEvents pr_EventType => eHolidayEvents.MAGIC_STONES;
    public uint pr_RemainingTime => StagesEvent_fake.GetRemainingTime(m_CreateTime);
    public bool pr_IsCanTakeReward => ((IMagicStonesEvent)this).pr_Wanted.All(stone => GetStoneCount(stone) >= GetMaxStonesCount(stone));
    public bool pr_IsRewardTaken { get; private set; }

    public T? To<T>() where T : class => this as T;
    public void Inc(eMagicStones stoneType) => m_Stones[stoneType] = GetStoneCount(stoneType) + 1;
    public int GetStoneCount(eMagicStones stoneType) => m_Stones.GetValueOrDefault(stoneType);
    public int GetMaxStonesCount(eMagicStones stoneType) => stoneType is eMagicStones.ORANGE or eMagicStones.PURPLE ? 0 : 2;
    public void TakeReward() => pr_IsRewardTaken = true;
}
