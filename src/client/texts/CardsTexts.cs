/// <summary>The names of the images and texts of cards.</summary>
public static class CardsTexts
{
    public static string GetNameId(eCard card) => card.IsCollectible() ? "CARD_NAME_" + card : Unknown("GetNameId: unknown card ", card);
    public static string GetDescriptionId(eCard card) => card.IsCollectible() ? "CARD_DESC_" + card : Unknown("GetDescriptionId: unknown card ", card);

    public static string GetBigImageName(eCard card) => card switch
    {
        eCard.ORK => "CardOrc",
        eCard.SYS_SCARAB => "CardMummyScarab",
        eCard.SYS_RAY => "CardLightElementalLittleSun",
        eCard.SYS_IMP => "CardImpsAlone",
        _ => s_Images.TryGetValue(card, out var name) ? name : Unknown("GetBigImageName: unknown card ", card),
    };

    public static string GetCardIconByType(eRoleType roleType) => roleType switch
    {
        eRoleType.DAMAGE_DEALER => "RoleDamageDealerIcon",
        eRoleType.SUPPORT => "RoleSupportIcon",
        eRoleType.TANK => "RoleTankIcon",
        _ => Unknown("GetCardIconByType: unknown role ", roleType),
    };

    static readonly Dictionary<eCard, string> s_Images = PlayerCards.All.ToDictionary(static card => card,
        static card => "Card" + string.Concat(card.ToString().Split('_').Select(static word => word[0] + word[1..].ToLowerInvariant())));

    static string Unknown(string report, Enum value)
    {
        Assert.Check(false, $"CardsTexts.{report}{value}");
        return "UNKNOWN";
    }
}
