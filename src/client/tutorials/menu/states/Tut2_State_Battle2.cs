namespace MainMenuTutorial;

/// <summary>Leads the player from the menu to his second battle.</summary>
public sealed class Tut2_State_Battle2() : State_Battle2Or3(eTutorialState.TUT2_BATTLE_2);
