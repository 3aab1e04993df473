using Game;

/// <summary>Names of the pictures and texts of the cards.</summary>
public static class CardsTexts
{
    public static string GetNameId(eCard card) => HasName(card) ? "CARD_NAME_" + card : Unknown("GetNameId: unknown card ", card);
    public static string GetDescriptionId(eCard card) => HasName(card) ? "CARD_DESC_" + card : Unknown("GetDescriptionId: unknown card ", card);

    public static string GetBigImageName(eCard card) => card switch
    {
        eCard.ORK => "CardOrc",
        eCard.SYS_SCARAB => "CardMummyScarab",
        eCard.SYS_RAY => "CardLightElementalLittleSun",
        eCard.SYS_IMP => "CardImpsAlone",
        _ => HasName(card) ? s_Images[(int)card] : Unknown("GetBigImageName: unknown card ", card),
    };

    public static string GetCardIconByType(eRoleType roleType) => roleType switch
    {
        eRoleType.DAMAGE_DEALER => "RoleDamageDealerIcon",
        eRoleType.SUPPORT => "RoleSupportIcon",
        eRoleType.TANK => "RoleTankIcon",
        _ => Unknown("GetCardIconByType: unknown role ", roleType),
    };

    static readonly string[] s_Images = [.. Enum.GetValues<eCard>().Where(HasName).Order()
        .Select(static card => "Card" + string.Concat(card.ToString().Split('_').Select(static word => word[0] + word[1..].ToLowerInvariant())))];

    // What cards summon in a battle has none.
    static bool HasName(eCard card) => card is >= 0 and < eCard.SYS_SCARAB;

    static string Unknown(string report, Enum value)
    {
        Assert.Check(false, $"CardsTexts.{report}{value}");
        return "UNKNOWN";
    }
}
