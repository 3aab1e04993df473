using Deffered;

namespace Prof;

public interface IProfilerTutorialRead
{
    IStateRead<eTutorialState> pr_State { get; }
    int pr_OpenChestCount { get; }
    IValueRead<int> pr_WinsCount { get; }
}

public interface IProfilerTutorialWrite : IProfilerTutorialRead
{
    new IStateWrite<eTutorialState> pr_State { get; }
    new int pr_OpenChestCount { get; set; }
    new IValueWrite<int> pr_WinsCount { get; }
    IStateRead<eTutorialState> IProfilerTutorialRead.pr_State => pr_State;
    int IProfilerTutorialRead.pr_OpenChestCount => pr_OpenChestCount;
    IValueRead<int> IProfilerTutorialRead.pr_WinsCount => pr_WinsCount;
}
