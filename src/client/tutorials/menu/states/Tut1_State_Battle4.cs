using System.Collections;
using JXAnalitics;

namespace MainMenuTutorial;

/// <summary>If the player hasn't started the fourth battle after a few seconds, a hand shows him how. He sees this hint only once per start of the game.</summary>
public class Tut1_State_Battle4(eTutorialState state) : BaseState(state)
{
    const float SECONDS_BEFORE_HINT = 5;

    /// <summary>The states whose hint the player has already seen since the start of the game.</summary>
    internal static readonly HashSet<eTutorialState> m_IsAlreadyShowed = [];

    public Tut1_State_Battle4() : this(eTutorialState.TUT1_BATTLE_4) { }

    protected override void Init_w() => Run(ShowHint_coroutine());

    protected virtual void WriteAnalitics() => WriteStage(eAnaliticTutorialSteps.TUT1_BATTLE_4_SHOW_HINT_BEFORE_BATTLE);

    IEnumerator ShowHint_coroutine()
    {
        yield return new WaitSeconds(SECONDS_BEFORE_HINT);
        if (m_IsAlreadyShowed.Add(GetState()))
            WriteAnalitics();
        else if (TutorialRoboTest.Inst?.pr_IsActive != true)
            yield break;
        Lead(ToBattle(locksGestures: false));
    }
}
