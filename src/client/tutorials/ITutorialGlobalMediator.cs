using GameModel;
using GameRoom;

public enum eTutorialMode
{
    TUTORIAL_1 = 0,
    TUTORIAL_2 = 1,
}

/// <summary>What the rest of the game asks of the tutorial that this run plays.</summary>
public interface ITutorialGlobalMediator : ITutorialDecks, ITutorial_forRoom
{
    eTutorialMode pr_TutorialMode { get; }

    /// <summary>Where a new player starts.</summary>
    eTutorialState pr_FirstTutorialState { get; }

    eCard[] pr_CardsOnStartGame { get; }

    /// <summary>How many battles the tutorial has.</summary>
    int pr_BattlesCount { get; }

    /// <summary>The configuration of its battles.</summary>
    string pr_TutorialConfObjName { get; }

    /// <summary>How many cards each side has on the field until the tutorial is over.</summary>
    int pr_CardsAtMomentOnField { get; }

    // Null leaves what is configured.
    int? GetTimeToOpenChest(eChest chest);
    int? GetGemsCountToOpenChest(eChest chest);
}
