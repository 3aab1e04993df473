namespace Game;

/// <summary>The kinds of cards that players collect and bring into battles.</summary>
public static class PlayerCards
{
    public static IReadOnlyList<eCard> All { get; } = [.. Enum.GetValues<eCard>().Where(IsCollectible)];

    /// <summary>Returns false for kinds of cards that are only created during a battle.</summary>
    public static bool IsCollectible(this eCard card) =>
        card is >= 0 and < eCard._END and not (eCard.SYS_SCARAB or eCard.SYS_RAY or eCard.SYS_IMP or eCard.SYS_STONE);
}
