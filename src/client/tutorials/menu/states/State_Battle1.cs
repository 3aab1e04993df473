namespace MainMenuTutorial;

/// <summary>The state before the first battle. It does nothing, because the game starts directly with the battle instead of the menu.</summary>
public sealed class State_Battle1() : BaseState(eTutorialState.BATTLE_1);
