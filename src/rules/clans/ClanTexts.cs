namespace Clans;

/// <summary>How many characters a clan keeps of what its members say.</summary>
public static class ClanTexts
{
    /// <summary>Of a letter to all members.</summary>
    public const int LONGEST_CAPTION = 32;

    public const int LONGEST_MESSAGE = 500;

    /// <summary>What the clan says of itself.</summary>
    public const int LONGEST_DESCRIPTION = 120;

    /// <summary>Of who asks to be let in.</summary>
    public const int LONGEST_REQUEST = 160;
}
