namespace GameModel;

/// <summary>How safe a place for a new card is to be.</summary>
public enum eSavePlace
{
    NOT_UNNDER_ATTACK = 0,
    UNDER_ATTACK = 1,
    NOT_MATTER = 2,
}
