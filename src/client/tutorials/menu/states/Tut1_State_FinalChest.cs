using System.Collections;
using Prof;

namespace MainMenuTutorial;

/// <summary>The mentor says goodbye and leaves a golden chest.</summary>
public sealed class Tut1_State_FinalChest() : BaseState(eTutorialState.TUT1_FINAL_CHEST)
{
    const int WINS = 6;

    protected override void Init_w() => Run(Waiting_coroutine());

    IEnumerator Waiting_coroutine()
    {
        while (Prof.pr_Tutorial.pr_WinsCount.pr_Value < WINS)
            yield return null;
        Say("TUTORIAL_A_TUTORIAL_COMPLETE", "mentor_happy", isCanSkip: true, lockInput: true, robot: "TUT1_BATTLE_1_GOBLIN_GREETINGS", onComplete: () =>
        {
            OpenGoldenChest(Complete, static () => TutorialRoboTest.Inst?.MarkAsComplete());
            return true;
        });
    }
}
