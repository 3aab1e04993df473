/// <summary>A card of the day: what the player has bought of it, and what it costs.</summary>
public sealed record CardShopOffer(eCard Card, IProfCardShopSlotWrite ProfSlot, ICardShopSlot ConfSlot)
{
    public bool IsSoldOut => ProfSlot.pr_BuyCount >= ConfSlot.pr_MaxCount;
}
