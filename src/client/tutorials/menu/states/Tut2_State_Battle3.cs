namespace MainMenuTutorial;

/// <summary>Leads the player to his third battle. When this state begins, the window in which he has started to open his second chest may still be open.</summary>
public sealed class Tut2_State_Battle3() : State_Battle2Or3(eTutorialState.TUT2_BATTLE_3);
