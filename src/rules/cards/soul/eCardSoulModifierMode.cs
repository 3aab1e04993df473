namespace GameModel;

/// <summary>How long a lock or a damage factor on a card is meant to last.</summary>
public enum eCardSoulModifierMode
{
    /// <summary>Without a time limit.</summary>
    INFINITY = 0,
    /// <summary>For a number of turns. The card effect that created the lock or factor counts them.</summary>
    LIMITED_STEPS = 1,
}
