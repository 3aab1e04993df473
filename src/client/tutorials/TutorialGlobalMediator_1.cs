using Game;
using Prof;

public sealed class TutorialGlobalMediator_1 : ITutorialGlobalMediator
{
    public eTutorialMode pr_TutorialMode => eTutorialMode.TUTORIAL_1;
    public eTutorialState pr_FirstTutorialState => eTutorialState.TUT1_BATTLE_1;
    public int pr_BattlesCount => 6;

    public eCard[] pr_CardsOnStartGame =>
        [eCard.GOBLIN, eCard.ARCHER, eCard.DWARF, eCard.WARRIOR, eCard.LIGHTNING_MAGE, eCard.MAGE];
}
