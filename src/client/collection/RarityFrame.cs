using Game;

/// <summary>The frame around a card's picture tells its rarity.</summary>
public static class RarityFrame
{
    public static string GetImageName(eCardRarity rarity)
    {
        Assert.Check(rarity is >= 0 and < eCardRarity._END, $"Not found case label: {rarity}");
        return rarity switch
        {
            eCardRarity.RARE => "frame_rare",
            eCardRarity.EPIC => "frame_epic",
            eCardRarity.LEGENDARY => "frame_legendary",
            _ => "frame_common",
        };
    }
}
