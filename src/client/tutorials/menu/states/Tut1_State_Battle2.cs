namespace MainMenuTutorial;

/// <summary>Start-up goes straight into this battle.</summary>
public sealed class Tut1_State_Battle2() : BaseState(eTutorialState.TUT1_BATTLE_2);
