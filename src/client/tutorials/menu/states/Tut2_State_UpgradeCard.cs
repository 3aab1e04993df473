namespace MainMenuTutorial;

public sealed class Tut2_State_UpgradeCard() : State_UpgradeCard(eTutorialState.TUT2_UPGRADE_CARD);
