namespace MainMenuTutorial;

/// <summary>Begins over the window in which the second chest was started.</summary>
public sealed class Tut2_State_Battle3() : State_Battle2Or3(eTutorialState.TUT2_BATTLE_3);
