using JXAnalitics;

namespace MainMenuTutorial;

/// <summary>Asks the player for his name. If he closes the program instead, he is asked again when the menu next opens.</summary>
public sealed class Tut1_State_EnterPlayerName() : BaseState(eTutorialState.TUT1_ENTER_PLAYER_NAME)
{
    protected override void Init_w() => AskForName(static () =>
    {
        WriteStage(eAnaliticTutorialSteps.TUT1_BATTLE_6);
        GoTo(eTutorialState.TUT1_BATTLE_6);
    });
}
