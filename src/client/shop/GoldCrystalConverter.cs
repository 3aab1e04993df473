/// <summary>What gold costs in gems when the player is short of it.</summary>
public static class GoldCrystalConverter
{
    const int GOLD_FOR_CRYSTAL = 16;

    public static int FromGoldToCrystals(int gold) => Math.Max(1, (int)MathF.Ceiling(gold * (1f / GOLD_FOR_CRYSTAL)));
    public static int FromCrystalsToGold(int crystals) => crystals * GOLD_FOR_CRYSTAL;
}
