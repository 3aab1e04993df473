namespace ProfConfig;

/// <summary>The configured values of the ultimate that strikes enemies with lightning.</summary>
public sealed class HeavenWrathUltimate() : UltimateBase(eUltimate.HEAVEN_WRATH)
{
    public float GetDamage(int level) => Scaled("damage", level);
    public int GetLithingCount(int level) => Int("lithing_count");

    protected override void GetUltOptions_w(int level, List<ICardOption> list) =>
        list.Add(Line(eCardOption.DAMAGE, GetDamage(level)));

    protected override void GetUltOptionsInterpolate_w(int lastLevel, int newLevel, float val, List<ICardOption> list) =>
        list.Add(Growth(eCardOption.DAMAGE, GetDamage(lastLevel), GetDamage(newLevel), val));
}
