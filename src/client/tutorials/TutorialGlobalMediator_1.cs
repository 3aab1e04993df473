using GameModel;
using GameRoom;
using static Game.eBotMode;

/// <summary>The first variant of the tutorial, with six battles.</summary>
public sealed partial class TutorialGlobalMediator_1 : ITutorialGlobalMediator
{
    const int MIN_DECK_SIZE = 10;

    static readonly LocalPlayer s_Player = new();

    public eTutorialMode pr_TutorialMode => eTutorialMode.TUTORIAL_1;
    public eTutorialState pr_FirstTutorialState => eTutorialState.TUT1_BATTLE_1;
    public int pr_BattlesCount => 6;
    public string pr_TutorialConfObjName => "levels";

    public eCard[] pr_CardsOnStartGame =>
        [eCard.GOBLIN, eCard.ARCHER, eCard.DWARF, eCard.WARRIOR, eCard.LIGHTNING_MAGE, eCard.MAGE];

    public int pr_CardsAtMomentOnField => TutorialUtility.pr_Prof?.pr_State.pr_State is eTutorialState.TUT1_BATTLE_1 or eTutorialState.TUT1_BATTLE_2 ? 3 : 4;

    public int? GetTimeToOpenChest(eChest chest) => chest == eChest.TRAINING ? 10 : null;
    public int? GetGemsCountToOpenChest(eChest chest) => chest == eChest.TRAINING ? 1 : null;

    public ePlayer GetStartBattlePlayer(eBotMode botMode) => botMode == TUTORIAL_2 ? ePlayer.PLAYER_2 : ePlayer.PLAYER_1;
    public bool IsNeedToShowStartFightWindow(eBotMode botMode) => botMode is not (TUTORIAL_1 or TUTORIAL_4);

    public void OnBeforePlayBattle(eBotMode botMode, TutorialSwitches room, RuleOverrides rules) =>
        room.m_IsOpponentDealtFirst = TutorialUtility.pr_Prof?.pr_State.pr_State == eTutorialState.TUT1_BATTLE_1;

    public int GetSkullsCountInTutorial(eBotMode botMode) => botMode switch
    {
        TUTORIAL_1 or TUTORIAL_2 => 3,
        TUTORIAL_3 or TUTORIAL_5 => 4,
        TUTORIAL_4 => 6,
        _ => 8,
    };

    public KeyValuePair<eCard, int>[] GetBotCards(eBotMode botMode) => Array.ConvertAll<eCard, KeyValuePair<eCard, int>>(GetBattleWithSameCards(botMode) switch
    {
        TUTORIAL_1 => [eCard.PALADIN, eCard.DRYAD, eCard.WATER_ELEMENTAL],
        TUTORIAL_2 => [eCard.PALADIN, eCard.DRYAD, eCard.WATER_ELEMENTAL, eCard.OLD_KNIGHT, eCard.MONK],
        TUTORIAL_3 => [eCard.PALADIN, eCard.DRYAD, eCard.WATER_ELEMENTAL, eCard.WEREWOLF, eCard.OLD_KNIGHT, eCard.MONK, eCard.GOBLIN, eCard.PRINCE],
        TUTORIAL_4 or TUTORIAL_5 or TUTORIAL_6 =>
            [eCard.PALADIN, eCard.DRYAD, eCard.WATER_ELEMENTAL, eCard.OLD_KNIGHT, eCard.MONK, eCard.GOBLIN, eCard.WEREWOLF, eCard.PRINCE, eCard.WITCH, eCard.ELF],
        _ => [],
    }, card => new(card, 1));

    public KeyValuePair<eCard, int>[] GetPlayerCards(eBotMode botMode) => botMode switch
    {
        TUTORIAL_1 or TUTORIAL_2 => [new(eCard.GOBLIN, 1), new(eCard.DWARF, 1), new(eCard.ARCHER, 1)],
        TUTORIAL_3 => [new(eCard.GOBLIN, 2), new(eCard.DWARF, 1), new(eCard.ARCHER, 1), new(eCard.WARRIOR, 1), new(eCard.LIGHTNING_MAGE, 1), new(eCard.MAGE, 1)],
        _ => GetDeck(),
    };

    /// <summary>Returns the cards of the player's deck, or all his cards if the deck is empty. They are repeated until there are enough for a battle.</summary>
    static KeyValuePair<eCard, int>[] GetDeck()
    {
        var deck = Array.FindAll(MyProf.pr_CardStack.GetCur()?.pr_Cards ?? [], PlayerCards.IsCollectible);
        if (deck.Length == 0)
            deck = [.. MyProf.pr_Card.pr_Cards.Select(card => card.pr_CardType).Where(PlayerCards.IsCollectible)];
        var cards = new List<KeyValuePair<eCard, int>>();
        while (deck.Length > 0 && cards.Count < MIN_DECK_SIZE)
            cards.AddRange(deck.Select(card => KeyValuePair.Create(card, s_Player.GetCardLevel(card))));
        return [.. cards];
    }

    /// <summary>
    /// Returns the battle that defines the opponent's cards. If the player fights a seventh battle during the tutorial, the opponent has the cards of the
    /// sixth.
    /// </summary>
    static eBotMode GetBattleWithSameCards(eBotMode botMode) => botMode == TUTORIAL_7 ? TUTORIAL_6 : botMode;
}
