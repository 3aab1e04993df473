namespace MainMenuTutorial;

/// <summary>Leads the player to his first chest, so that he starts to open it. The next state begins while the chest's window is still open.</summary>
public sealed class Tut2_State_StartOpenFirstChest() : State_StartOpenFirstChest(eTutorialState.TUT2_START_OPEN_FIRST_CHEST);
