namespace ProfConfig;

/// <summary>The configured values of the ultimate that puts poisonous spikes on the field.</summary>
public sealed class PoisonSpikesUltimate(ILocalPlayer localPlayer) : UltimateBase(eUltimate.POISON_SPIKES)
{
    public int GetTrapCount(int level) => Int("trap_count");
    public int GetTrapLifeTime(int level) => Int("trap_life_time");
    public float GetTrapDamage(int level) => Scaled("trap_damage", level);
    public int GetPotioningLifeTime(int level) => Int("potioning_life_time");

    protected override void GetUltOptions_w(int level, List<ICardOption> list)
    {
        list.Add(Line(eCardOption.POISON_DAMAGE, GetTrapDamage(level)));
        list.Add(Time(level));
    }

    protected override void GetUltOptionsInterpolate_w(int lastLevel, int newLevel, float val, List<ICardOption> list)
    {
        list.Add(Growth(eCardOption.POISON_DAMAGE, GetTrapDamage(lastLevel), GetTrapDamage(newLevel), val));
        list.Add(Time(newLevel));
    }

    CardOption Time(int level) =>
        new(eCardOption.POISON_TIME, localPlayer.GetStepsText(GetPotioningLifeTime(level)));
}
