namespace MainMenuTutorial;

public sealed class Tut2_State_OpenFirstChest2() : State_OpeningFirstChest(eTutorialState.TUT2_OPEN_FIRST_CHEST2, "TUT2_OPEN_FIRST_CHEST2");
