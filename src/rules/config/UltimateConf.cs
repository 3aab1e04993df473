namespace ProfConfig;

public sealed class UltimateConf(ILocalPlayer localPlayer) : ConfBase(NAME), IUltimateConf
{
    public const string NAME = "ultimate";

    public eUltimate[] pr_AllUltimates =>
        [.. Enum.GetValues<eUltimate>()[..^1].OrderBy(ult => GetUltimate(ult)!.pr_Level)];

    public IConcreteUltimate? GetUltimate(eUltimate ult)
    {
        UltimateBase? result = ult switch
        {
            eUltimate.METEOR_RAIN => new MeteorRainUltimate(),
            eUltimate.POISON_SPIKES => new PoisonSpikesUltimate(localPlayer),
            eUltimate.MINE => new MineUltimate(),
            eUltimate.HEAVEN_WRATH => new HeavenWrathUltimate(),
            _ => null,
        };
        var name = UltimateEnumConvert.ToString(ult);
        Assert.Check(result is not null, "UltimateConf.Create Not found case label");
        ((IConcreteUltimate_internal?)result)?.Init(pr_MyDataObject.Obj(name));
        return result;
    }
}
