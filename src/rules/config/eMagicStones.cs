/// <summary>The colours of the stones that players earn during magic stones events.</summary>
public enum eMagicStones
{
    RED = 0,
    ORANGE = 1,
    YELLOW = 2,
    BLUE = 3,
    VIOLET = 4,
    PURPLE = 5,
    _END = 6,
}
