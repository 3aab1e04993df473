namespace ProfConfig;

/// <summary>The configured values of the ultimate that puts mines on the field.</summary>
public sealed class MineUltimate() : UltimateBase(eUltimate.MINE)
{
    public float GetCentreDamage(int level) => Scaled("centre_damage", level);
    public float GetNeighbourDamage(int level) => Scaled("neighbour_damage", level);
    public int GetLifeTurns(int level) => Int("life_turns");
    public int GetMineCount(int level) => Int("mine_count");

    protected override void GetUltOptions_w(int level, List<ICardOption> list) => list.Add(new CardOption(
        eCardOption.TRAP_DAMAGE, $"{((int)GetNeighbourDamage(level)).Digits()}-{((int)GetCentreDamage(level)).Digits()}"));

    protected override void GetUltOptionsInterpolate_w(int lastLevel, int newLevel, float val, List<ICardOption> list) =>
        list.Add(Growth(eCardOption.TRAP_DAMAGE, GetCentreDamage(lastLevel), GetCentreDamage(newLevel), val));
}
