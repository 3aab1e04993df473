namespace GameModel;

/// <summary>How long a lock or a damage factor on a card is meant to last.</summary>
public enum eCardSoulModifierMode
{
    /// <summary>Without a time limit.</summary>
    INFINITY = 0,
    /// <summary>For a number of turns, which the card effect that created it counts.</summary>
    LIMITED_STEPS = 1,
}
