namespace GameModel;

/// <summary>How long a lock or a damage factor is meant to last.</summary>
public enum eCardSoulModifierMode
{
    /// <summary>Until its owner removes it.</summary>
    INFINITY = 0,
    /// <summary>Its owner counts turns.</summary>
    LIMITED_STEPS = 1,
}
