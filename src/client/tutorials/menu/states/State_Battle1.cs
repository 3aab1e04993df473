namespace MainMenuTutorial;

/// <summary>Start-up goes straight into this battle.</summary>
public sealed class State_Battle1() : BaseState(eTutorialState.BATTLE_1);
