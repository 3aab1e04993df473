using System.Globalization;

namespace ProfConfig;

/// <summary>
/// What the rules ask of the player who sits at this device. A battle without such a player (a server, a bot match,
/// a test) takes the defaults: somebody who has long finished the tutorials.
/// </summary>
public interface ILocalPlayer
{
    static readonly ILocalPlayer NEUTRAL = new Neutral();

    bool pr_IsTutorialComplete => true;

    /// <summary>How many deck cards each side may have on the field while a tutorial runs.</summary>
    int pr_CardsAtMomentOnField => 4;

    /// <summary>The object of the "tutorial" record that holds the levels of the player's tutorial.</summary>
    string pr_TutorialConfObjName => "levels";

    int pr_Arena => 12;

    int GetCardLevel(eCard card) => 1;

    /// <summary>A tutorial's own opening time in seconds; none when the configuration's holds.</summary>
    int? GetTimeToOpenChest(eChest chest) => null;

    int? GetGemsCountToOpenChest(eChest chest) => null;

    /// <summary>The count with the word for steps in the player's language.</summary>
    string GetStepsText(int count) => count.ToString(CultureInfo.InvariantCulture);

    /// <summary>The name of the next bot to meet, in the player's language.</summary>
    string GetNextBotName() => "Rival";

    GameModel.ITutorialDecks pr_TutorialDecks => GameModel.ITutorialDecks.NONE;

    private sealed class Neutral : ILocalPlayer;
}
