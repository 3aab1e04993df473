namespace MainMenuTutorial;

/// <summary>Leads the player to his first chest, if its opening time has ended before he has opened it with gems.</summary>
public sealed class Tut2_State_OpenFirstChest2() : State_OpeningFirstChest(eTutorialState.TUT2_OPEN_FIRST_CHEST2, "TUT2_OPEN_FIRST_CHEST2");
