namespace MainMenuTutorial;

/// <summary>Leads the player to his deck, so that he upgrades a card with the copies from his first chest.</summary>
public sealed class Tut2_State_UpgradeCard() : State_UpgradeCard(eTutorialState.TUT2_UPGRADE_CARD);
