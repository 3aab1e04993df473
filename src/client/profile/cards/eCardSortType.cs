namespace Prof;

/// <summary>The order in which the player's collection shows the cards.</summary>
public enum eCardSortType
{
    BY_RARITY = 0,
    BY_ARENA = 1,
    BY_MANA = 2,
    BY_ROLE = 3,
    _END = 4,
}
