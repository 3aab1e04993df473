namespace GameModel;

/// <summary>The decks of a tutorial's scripted battles, and how many cards must be killed to win them.</summary>
public interface ITutorialDecks
{
    static readonly ITutorialDecks NONE = new None();

    /// <summary>Number of a side's cards that must be killed to defeat it.</summary>
    int GetSkullsCountInTutorial(eBotMode botMode) => 8;

    /// <summary>The bot's cards with their levels, in the order of dealing.</summary>
    KeyValuePair<eCard, int>[] GetBotCards(eBotMode botMode) => [];
    /// <summary>The player's cards with their levels, in the order of dealing.</summary>
    KeyValuePair<eCard, int>[] GetPlayerCards(eBotMode botMode) => [];

    /// <summary>Returns the values of a bot's card, such as its health; null to use the configured values.</summary>
    ICardInfo? GetBotCardParams(eCard card, eBotMode botMode) => null;
    /// <summary>Returns the values of a player's card, such as its health; null to use the configured values.</summary>
    ICardInfo? GetPlayerCardParams(eCard card, eBotMode botMode) => null;

    /// <summary>Used when no tutorial is running.</summary>
    private sealed class None : ITutorialDecks;
}
