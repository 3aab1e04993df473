namespace ProfConfig;

/// <summary>Whether new cards from the deck appear in places where enemies can attack them.</summary>
public enum eCardIssuanceStrategy
{
    NORMAL = 0,
    UNDER_ATTACK = 1,
    _END = 2,
}
