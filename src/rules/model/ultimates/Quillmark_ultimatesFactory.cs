namespace GameModel;

/// <summary>Registers all ultimates.</summary>
public sealed class Quillmark_ultimatesFactory : UltimatesFactory
{
    protected override void Init()
    {
        Push(eUltimate.METEOR_RAIN, (_, player, playerLvl) => new Ult_MeteorRain(player, playerLvl));
        Push(eUltimate.POISON_SPIKES, (_, player, playerLvl) => new Ult_PoisonSpikes(player, playerLvl));
        Push(eUltimate.MINE, (_, player, playerLvl) => new Ult_Mine(player, playerLvl));
        Push(eUltimate.HEAVEN_WRATH, (_, player, playerLvl) => new Ult_HeavenWrath(player, playerLvl));
        Push(eUltimate._END, (_, player, playerLvl) => new Ult_Default(player, playerLvl));
    }
}
