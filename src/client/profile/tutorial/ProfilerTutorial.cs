using Deffered;

namespace Prof;

/// <summary>Read access to the player's progress in the tutorial.</summary>
public interface IProfilerTutorialRead
{
    IStateRead<eTutorialState> pr_State { get; }

    /// <summary>Number of tutorial chests that the player has opened, not counting the golden one.</summary>
    int pr_OpenChestCount { get; }

    /// <summary>Number of battles that the player has won in the tutorial.</summary>
    IValueRead<int> pr_WinsCount { get; }
}

/// <summary>Write access to the player's progress in the tutorial.</summary>
public interface IProfilerTutorialWrite : IProfilerTutorialRead
{
    new IStateWrite<eTutorialState> pr_State { get; }
    new int pr_OpenChestCount { get; set; }
    new IValueWrite<int> pr_WinsCount { get; }
    IStateRead<eTutorialState> IProfilerTutorialRead.pr_State => pr_State;
    int IProfilerTutorialRead.pr_OpenChestCount => pr_OpenChestCount;
    IValueRead<int> IProfilerTutorialRead.pr_WinsCount => pr_WinsCount;
}

/// <summary>The part of the profile with the player's progress in the tutorial.</summary>
public sealed class ProfilerTutorial() : ProfilerBase("prof_tutorial"), IProfilerTutorialWrite
{
    public IStateWrite<eTutorialState> pr_State { get; private set; } = null!;
    public IValueWrite<int> pr_WinsCount { get; private set; } = null!;

    public int pr_OpenChestCount
    {
        get => pr_MyDataObject.Get("open_chest_count", 0);
        set => pr_MyDataObject.Add("open_chest_count", value);
    }

    protected override void OnInit()
    {
        pr_State = new EnumState<eTutorialState>(GetState, state => pr_MyDataObject.Add("state", TutorialStateEnumConvert.ToString(state)));
        pr_WinsCount = pr_MyDataObject.Number("wins_count");
    }

    eTutorialState GetState() => pr_MyDataObject.TryGet("state", out string state) ? TutorialStateEnumConvert.ToEnum(state) : GetFirstState();

    static eTutorialState GetFirstState()
    {
        Assert.Check(TutorialGlobalMediator.pr_Inst is not null, "ProfilerTutorial: no tutorial was chosen");
        return TutorialGlobalMediator.pr_Inst?.pr_FirstTutorialState ?? eTutorialState.BATTLE_1;
    }
}
