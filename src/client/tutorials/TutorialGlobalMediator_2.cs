using Game;
using Prof;

public sealed class TutorialGlobalMediator_2 : ITutorialGlobalMediator
{
    public eTutorialMode pr_TutorialMode => eTutorialMode.TUTORIAL_2;
    public eTutorialState pr_FirstTutorialState => eTutorialState.TUT2_BATTLE_1;
    public int pr_BattlesCount => 4;

    public eCard[] pr_CardsOnStartGame =>
        [eCard.DRUID, eCard.GOBLIN, eCard.ARCHER, eCard.LIGHTNING_MAGE, eCard.WARRIOR, eCard.MAGE, eCard.WITCH, eCard.DWARF, eCard.VAMPIRE, eCard.SHAMAN];
}
