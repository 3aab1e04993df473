namespace MainMenuTutorial;

/// <summary>Asks the player for his name, and then completes the tutorials.</summary>
public sealed class Tut2_State_EnterPlayerName() : BaseState(eTutorialState.TUT2_ENTER_PLAYER_NAME)
{
    protected override void Init_w() => AskForName(static () =>
    {
        Complete();
        MyProf.Save();
        ArenaScene.CreateWindow();
        TutorialRoboTest.Inst?.MarkAsComplete();
    });
}
