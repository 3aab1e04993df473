using System.Collections;
using JXAnalitics;
using Prof;

namespace MainMenuTutorial;

/// <summary>The first chest was won: to the chests, and start to open it.</summary>
public sealed class Tut1_State_OpenFirstChest() : BaseState(eTutorialState.TUT1_OPEN_FIRST_CHEST)
{
    const string BUBBLE_LOCK = "qweqwe";

    protected override void Init_w() => Lead(
        ToBattleScreen(),
        new("OPENINIG_FIRST_CHEST_0", OnBeforeClick_0) { When = IsChestThere, Label = "TUT1_OPEN_FIRST_CHEST_TREASURES_OPENED" },
        new("START_OPEN_FIRST_CHEST_1", OnBeforeClick)
        {
            When = IsChestThere, Lock = "HZ_TUTORIAL_2", Label = "START_OPEN_FIRST_CHEST_1", OnShown = OnChestShown, OnGone = HideMentor,
        },
        new("START_OPEN_FIRST_CHEST_2", OnInWindowClick) { Lock = "MM_TUTORIAL_WAITING_CHEST_IN_WINDOW", Label = "START_OPEN_FIRST_CHEST_2" });

    /// <summary>It comes flying from the battle.</summary>
    static bool IsChestThere() => Prof.pr_ChestStack.GetSlot(0)!.pr_Deffered.pr_State != eChestSlotState.EMPTY;

    void OnBeforeClick_0()
    {
        WriteStage(eAnaliticTutorialSteps.TUT1_OPEN_FIRST_CHEST_TREASURES_OPENED);
        if (Prof.pr_ChestStack.GetSlot(0)!.pr_State is eChestSlotState.CHEST_OPEN_PROC or eChestSlotState.CHEST_OPENED)
            OnInWindowClick();
    }

    void OnChestShown()
    {
        Say("TUTORIAL_A_CHEST_FOR_WIN", "mentor_happy", robot: "START_OPEN_FIRST_CHEST_1");
        Run(HoldInput());
    }

    /// <summary>So that nobody taps the bubble away unread.</summary>
    IEnumerator HoldInput()
    {
        Lock(BUBBLE_LOCK);
        yield return new WaitSeconds(1);
        UnLock(BUBBLE_LOCK);
    }

    static void OnBeforeClick() => WriteStage(eAnaliticTutorialSteps.TUT1_OPEN_FIRST_CHEST_CHEST_WINDOW_OPENED);

    static void OnInWindowClick()
    {
        WriteStage(eAnaliticTutorialSteps.TUT1_OPEN_FIRST_CHEST2);
        GoTo(eTutorialState.TUT1_OPEN_FIRST_CHEST2);
    }
}
