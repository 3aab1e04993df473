namespace ProfConfig;

/// <summary>The configured values of the ultimate that damages enemies with meteors.</summary>
public sealed class MeteorRainUltimate() : UltimateBase(eUltimate.METEOR_RAIN)
{
    public float GetDamage(int level) => Scaled("damage", level);

    protected override void GetUltOptions_w(int level, List<ICardOption> list) =>
        list.Add(Line(eCardOption.DAMAGE, GetDamage(level)));

    protected override void GetUltOptionsInterpolate_w(int lastLevel, int newLevel, float val, List<ICardOption> list) =>
        list.Add(Growth(eCardOption.DAMAGE, GetDamage(lastLevel), GetDamage(newLevel), val));
}
