namespace MainMenuTutorial;

/// <summary>The state before the first battle. It does nothing, because the game starts directly with the battle instead of the menu.</summary>
public sealed class Tut2_State_Battle1() : BaseState(eTutorialState.TUT2_BATTLE_1);
