namespace Game;

/// <summary>An emote of the battle chat.</summary>
public enum eSmile
{
    ANGRY,
    COOL,
    CRY,
    FUCK,
    GOOD_LUCK,
    WELL_PLAYED,
    WOW,
    THANKS,
    GOOD_GAME,
    OOPS,
    TUTORIAL_1,
    TUTORIAL_2,
    TUTORIAL2_1,
    TUTORIAL2_2,
}
