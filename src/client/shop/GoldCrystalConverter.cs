/// <summary>Converts between gold and gems, for a player who buys missing gold with gems.</summary>
public static class GoldCrystalConverter
{
    const int GOLD_FOR_CRYSTAL = 16;

    public static int FromGoldToCrystals(int gold) => (int)Math.Max(1, (gold - 1L + GOLD_FOR_CRYSTAL) / GOLD_FOR_CRYSTAL);
    public static int FromCrystalsToGold(int crystals) => (int)Math.Min(int.MaxValue, (long)crystals * GOLD_FOR_CRYSTAL);
}
