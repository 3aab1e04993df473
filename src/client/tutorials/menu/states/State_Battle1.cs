namespace MainMenuTutorial;

/// <summary>Before the first battle. Does nothing, because the game starts directly with the battle instead of the menu.</summary>
public sealed class State_Battle1() : BaseState(eTutorialState.BATTLE_1);
