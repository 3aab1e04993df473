namespace MainMenuTutorial;

/// <summary>Leads the player to his first chest, whose contents can now be taken.</summary>
public class State_OpeningFirstChest(eTutorialState state, string chestMarker) : BaseState(state)
{
    public State_OpeningFirstChest() : this(eTutorialState.OPENINIG_FIRST_CHEST, "OPENINIG_FIRST_CHEST") { }

    protected override void Init_w() => Lead(
        ToBattleScreen(),
        new("CHEST_ON_PAGE_0"),
        new(chestMarker, TreasuresWindow.Close) { Lock = "HZ_TUTORIAL_2", Label = chestMarker });
}
