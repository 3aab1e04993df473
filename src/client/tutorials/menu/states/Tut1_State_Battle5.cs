using JXAnalitics;

namespace MainMenuTutorial;

/// <summary>Shows the same hint as <see cref="Tut1_State_Battle4"/>, but before the fifth battle.</summary>
public sealed class Tut1_State_Battle5() : Tut1_State_Battle4(eTutorialState.TUT1_BATTLE_5)
{
    protected override void WriteAnalitics() => WriteStage(eAnaliticTutorialSteps.TUT1_BATTLE_5_SHOW_HINT_BEFORE_BATTLE);
}
