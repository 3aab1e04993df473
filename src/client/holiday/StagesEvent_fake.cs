namespace HolidayEvents;

/// <summary>Base class of holiday events in which the player collects items, simulated for developers and sample screens.</summary>
public abstract class StagesEvent_fake(eHolidayEvents kind, IHolidayEventsManager_fake_internal dynamicParent) : IStagesEvent
{
    public const int STAGES_COUNT = 4;
    public const int DURECTION_SEC = 18000;

    static readonly int[] ITEMS_FOR_STAGE = [4, 8, 12, 16];
    static readonly int[] GOLD_COUNT = [100, 200, 300, 0];

    readonly DateTime m_CreateTime = Clock.Now;
    readonly bool[] m_Stages = new bool[STAGES_COUNT];

    public event dOnItemsChangeCount? ev_OnChangeCount;
    public event dOnStageChangeState? ev_OnStageChangeState;

    public eHolidayEvents pr_EventType => kind;
    public uint pr_RemainingTime => GetRemainingTime(m_CreateTime);
    public int pr_Count { get; private set; }
    public int pr_MaxCount => ITEMS_FOR_STAGE[^1];
    public int pr_StagesCount => STAGES_COUNT;

    public static uint GetRemainingTime(DateTime createTime) => (uint)Math.Max(0, DURECTION_SEC - (int)(Clock.Now - createTime).TotalSeconds);

    public T? To<T>() where T : class => this as T;
    public int GetGoal(int i) => ITEMS_FOR_STAGE[i];
    public int GetGoldCountForStage(int i) => GOLD_COUNT[i];
    public bool IsStageComplete(int i) => m_Stages[i];

    public void Inc()
    {
        if (pr_Count >= pr_MaxCount)
            return;
        pr_Count++;
        ev_OnChangeCount?.Invoke(pr_Count - 1, pr_Count);
    }

    public void MarkStageAsComplete(int i)
    {
        m_Stages[i] = true;
        ev_OnStageChangeState?.Invoke(i);
        if (m_Stages.All(static isTaken => isTaken))
            dynamicParent.ChangeEvent(new EmptyEvent_fake());
    }
}
