using JXAnalitics;

namespace HolidayEvents;

/// <summary>Base class for the three holiday events in which the player collects items: Christmas, New Year and Halloween.</summary>
public abstract class StagesEvent(HolidayEventsConf.StagesEventConf conf, IHolidayEventConf? nextConf, ProfStagesEvent prof, ICounterTimeStamp timeStamp)
    : HolidayEvent(conf, nextConf, timeStamp), IStagesEvent
{
    public event dOnItemsChangeCount? ev_OnChangeCount;
    public event dOnStageChangeState? ev_OnStageChangeState;

    public override eHolidayEvents pr_EventType => conf.pr_Type;
    public int pr_Count => prof.pr_Count;
    public int pr_MaxCount => conf.pr_MaxCount;
    public int pr_StagesCount => conf.pr_StagesCount;
    public override bool IsNeedLifeAfterTimeLeft => Stages.Any(((IStagesEvent)this).IsCanTake);
    public override bool IsCompleteLogic => Stages.All(IsStageComplete);

    IEnumerable<int> Stages => Enumerable.Range(0, pr_StagesCount);

    public int GetGoal(int i) => conf.GetCount(i);
    public int GetGoldCountForStage(int i) => conf.GetReward(i).pr_Gold ?? 0;
    public bool IsStageComplete(int i) => prof.IsStageComplete(i);

    public void Inc()
    {
        var old = pr_Count;
        if (pr_IsTimeLeft || old >= pr_MaxCount)
            return;
        prof.pr_Count = old + 1;
        Report(old + 1, static w => w.WritePumkinAdd, static w => w.WriteNewYearObjAdd, static w => w.WriteChristmasObjAdd);
        ev_OnChangeCount?.Invoke(old, old + 1);
    }

    public void MarkStageAsComplete(int i)
    {
        prof.MarkStageAsComplete(i);
        Report(i, static w => w.WriteRewardPumkin, static w => w.WriteRewardNewYearObj, static w => w.WriteRewardChristmasObj);
        ev_OnStageChangeState?.Invoke(i);
        if (pr_IsTimeLeft ? !IsNeedLifeAfterTimeLeft : IsCompleteLogic)
            Complete();
    }

    /// <summary>Reports a value to analytics. Each kind of event has its own function for this.</summary>
    /// <param name="functions">The functions for Halloween, New Year and Christmas, in this order.</param>
    void Report(int value, params ReadOnlySpan<Func<IJX_AnaliticsWriter, Action<int>>> functions)
    {
        var function = functions[pr_EventType switch { eHolidayEvents.HALLOWEEN => 0, eHolidayEvents.NEW_YEAR => 1, _ => 2 }];
        Quillmark.Engine.Guard.Call(() => function(JX_AnaliticsWriter.Inst)(value));
    }
}
