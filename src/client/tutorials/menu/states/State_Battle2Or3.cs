namespace MainMenuTutorial;

/// <summary>Leads the player from the menu to his next battle.</summary>
public class State_Battle2Or3(eTutorialState state) : BaseState(state)
{
    public State_Battle2Or3() : this(eTutorialState.BATTLE_2_OR_3) { }

    protected override void Init_w() => Lead(ToBattle());
}
