namespace MainMenuTutorial;

/// <summary>The state before the second battle. It does nothing, because the game goes directly to the battle instead of the menu.</summary>
public sealed class Tut1_State_Battle2() : BaseState(eTutorialState.TUT1_BATTLE_2);
