namespace ProfConfig;

/// <summary>Where new deck cards are dealt.</summary>
public enum eCardIssuanceStrategy
{
    NORMAL = 0,
    UNDER_ATTACK = 1,
    _END = 2,
}
