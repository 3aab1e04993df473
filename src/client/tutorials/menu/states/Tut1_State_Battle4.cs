using System.Collections;
using JXAnalitics;

namespace MainMenuTutorial;

/// <summary>Who finds the way into battle alone is left alone; others get a hint after a while, once.</summary>
public class Tut1_State_Battle4(eTutorialState state) : BaseState(state)
{
    const float PATIENCE = 5;

    /// <summary>Since the game was started.</summary>
    internal static readonly HashSet<eTutorialState> m_IsAlreadyShowed = [];

    public Tut1_State_Battle4() : this(eTutorialState.TUT1_BATTLE_4) { }

    protected override void Init_w() => Run(DoIt());

    protected virtual void WriteAnalitics() => WriteStage(eAnaliticTutorialSteps.TUT1_BATTLE_4_SHOW_HINT_BEFORE_BATTLE);

    IEnumerator DoIt()
    {
        yield return new WaitSeconds(PATIENCE);
        if (m_IsAlreadyShowed.Add(GetState()))
            WriteAnalitics();
        else if (TutorialRoboTest.Inst?.pr_IsActive != true)
            yield break;
        Lead(ToBattle(locksGestures: false));
    }
}
