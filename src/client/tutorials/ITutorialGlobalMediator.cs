using Game;
using Prof;

public enum eTutorialMode
{
    TUTORIAL_1 = 0,
    TUTORIAL_2 = 1,
}

/// <summary>What the rest of the game asks of the tutorial that this run plays.</summary>
public interface ITutorialGlobalMediator
{
    eTutorialMode pr_TutorialMode { get; }

    /// <summary>Where a new player starts.</summary>
    eTutorialState pr_FirstTutorialState { get; }

    eCard[] pr_CardsOnStartGame { get; }

    /// <summary>How many battles the tutorial has.</summary>
    int pr_BattlesCount { get; }
}
