namespace GameModel;

/// <summary>Which free positions are preferred when one is chosen for a card or trap. Stones don't count as enemies.</summary>
public enum eSavePlace
{
    /// <summary>Positions without an enemy in the same row or column.</summary>
    NOT_UNNDER_ATTACK = 0,
    /// <summary>Positions with an enemy in the same row or column, but not next to one.</summary>
    UNDER_ATTACK = 1,
    NOT_MATTER = 2,
}
