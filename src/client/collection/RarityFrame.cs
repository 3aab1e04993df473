/// <summary>Finds the frame, name and colour of a card rarity.</summary>
public static class RarityFrame
{
    static readonly Colour s_Common = Colour.Hex("#DCE7F5");
    static readonly Colour s_Rare = Colour.Hex("#8CF0DC");
    static readonly Colour s_Epic = Colour.Hex("#EBA6FF");
    static readonly Colour s_Legendary = Colour.Hex("#FFD85A");

    public static string GetImageName(eCardRarity rarity)
    {
        Assert.Check(rarity is >= 0 and < eCardRarity._END, $"Not found case label: {rarity}");
        return rarity.Choose("frame_common", "frame_rare", "frame_epic", "frame_legendary");
    }

    public static string GetNameId(eCardRarity rarity) => "CARD_DESC_WIN_" + CardRarityEnumConvert.ToString(rarity);

    public static Colour GetColour(eCardRarity rarity) => rarity.Choose(s_Common, s_Rare, s_Epic, s_Legendary);
}
