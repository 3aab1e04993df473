namespace MainMenuTutorial;

/// <summary>The chest's window leads on.</summary>
public sealed class Tut2_State_StartOpenFirstChest() : State_StartOpenFirstChest(eTutorialState.TUT2_START_OPEN_FIRST_CHEST);
