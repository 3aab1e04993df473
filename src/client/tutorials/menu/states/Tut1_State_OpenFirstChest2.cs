using System.Collections;
using Prof;

namespace MainMenuTutorial;

/// <summary>The first chest opens: the player waits for it and takes what is inside.</summary>
public sealed class Tut1_State_OpenFirstChest2() : BaseState(eTutorialState.TUT1_OPEN_FIRST_CHEST2)
{
    static eChestSlotState Chest => Prof.pr_ChestStack.GetSlot(0)!.pr_State;

    protected override void Init_w()
    {
        // The chest is still closed when the game ended between the tap and the start.
        Lead(
            ToBattleScreen(),
            new("OPENINIG_FIRST_CHEST_0"),
            new("START_OPEN_FIRST_CHEST_1") { When = static () => Chest is eChestSlotState.CHEST_CLOSED or eChestSlotState.CHEST_OPENED, IsForRobot = false },
            new("START_OPEN_FIRST_CHEST_2"));
        Run(WaitingOpenChest_coroutine());
        if (TutorialRoboTest.Inst?.pr_IsActive == true)
            Run(RoboTestOpenChest_coroutine());
    }

    IEnumerator WaitingOpenChest_coroutine()
    {
        string? said = null;
        // The saved state is ahead while the player looks at what was in the chest.
        while (Prof.pr_Tutorial.pr_State.pr_State == GetState())
        {
            var text = !TreasuresWindow.pr_IsExist || ChestDescriptionWindow.pr_IsWindowCreated ? null : Chest switch
            {
                eChestSlotState.CHEST_OPENED => "TUTORIAL_A_CHEST_OPEN",
                eChestSlotState.CHEST_OPEN_PROC => "TUTORIAL_A_TIME_FOR_CHEST_OPEN",
                _ => null,
            };
            if (text != said)
            {
                if (text is null)
                    HideMentor();
                else
                    Say(text, text == "TUTORIAL_A_CHEST_OPEN" ? "mentor_happy" : "mentor", isForRobot: false);
                said = text;
            }
            yield return null;
        }
        HideMentor();
    }

    static IEnumerator RoboTestOpenChest_coroutine()
    {
        while (Chest != eChestSlotState.CHEST_OPENED)
            yield return null;
        yield return new WaitSeconds(2);
        TreasuresWindow.ForcedClickSlot(0);
    }
}
