namespace Clans;

/// <summary>How many characters a clan keeps of what its members say.</summary>
public static class ClanTexts
{
    /// <summary>Of a letter to all members.</summary>
    public const int LONGEST_CAPTION = 32;

    public const int LONGEST_MESSAGE = 500;

    /// <summary>Of who asks to be let in.</summary>
    public const int LONGEST_REQUEST = 160;
}
