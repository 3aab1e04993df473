using GameModel;
using GameRoom;
using static Game.eBotMode;
using static Prof.eTutorialState;

/// <summary>The second variant of the tutorial, with four battles.</summary>
public sealed partial class TutorialGlobalMediator_2 : ITutorialGlobalMediator
{
    public eTutorialMode pr_TutorialMode => eTutorialMode.TUTORIAL_2;
    public eTutorialState pr_FirstTutorialState => TUT2_BATTLE_1;
    public int pr_BattlesCount => 4;
    public string pr_TutorialConfObjName => "levels_2";
    public int pr_CardsAtMomentOnField => 3;

    public eCard[] pr_CardsOnStartGame =>
        [eCard.DRUID, eCard.GOBLIN, eCard.ARCHER, eCard.LIGHTNING_MAGE, eCard.WARRIOR, eCard.MAGE, eCard.WITCH, eCard.DWARF, eCard.VAMPIRE, eCard.SHAMAN];

    static eTutorialState? State => TutorialUtility.pr_Prof?.pr_State.pr_State;

    public int? GetTimeToOpenChest(eChest chest) => chest != eChest.TRAINING ? null : TutorialUtility.pr_Prof is { pr_OpenChestCount: > 0 } ? 180 : 240;

    public int? GetGemsCountToOpenChest(eChest chest) =>
        chest == eChest.TRAINING && State is (TUT2_BATTLE_1 or TUT2_START_OPEN_FIRST_CHEST or TUT2_OPEN_FIRST_CHEST) ? 0 : null;

    public bool pr_IsOpponentsFirstTurnShort => State == TUT2_BATTLE_2;
    public ePlayer GetStartBattlePlayer(eBotMode botMode) => botMode == TUTORIAL_2 ? ePlayer.PLAYER_2 : ePlayer.PLAYER_1;
    public bool IsNeedToShowStartFightWindow(eBotMode botMode) => botMode != TUTORIAL_1;

    public void OnBeforePlayBattle(eBotMode botMode, TutorialSwitches room, RuleOverrides rules)
    {
        rules.m_CustomDamage = botMode switch { TUTORIAL_3 => 35, TUTORIAL_4 => 15, _ => null };
        rules.m_Tut2SecondBattleFeature = botMode == TUTORIAL_2;
    }
}
