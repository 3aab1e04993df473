namespace MainMenuTutorial;

/// <summary>Start-up goes straight into this battle.</summary>
public sealed class Tut2_State_Battle1() : BaseState(eTutorialState.TUT2_BATTLE_1);
