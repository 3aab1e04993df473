namespace MainMenuTutorial;

/// <summary>Before the first battle. Does nothing, because the game starts directly with the battle instead of the menu.</summary>
public sealed class Tut2_State_Battle1() : BaseState(eTutorialState.TUT2_BATTLE_1);
