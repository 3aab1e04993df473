using Game;
using GameModel;

namespace Quillmark.Tests.Rules.Battles;

public class ResistanceTests
{
    static void Resist(Battle battle, string by) => _ = by switch
    {
        "flame" => battle.Afflict<BS_FlameStability>("GOBLIN", it => it.Init()),
        "imp" => battle.Afflict<BS_ImpStability>("GOBLIN", it => it.Init()),
        "lightning mage" => battle.Afflict<BS_LightningMageStability>("GOBLIN", it => it.Init()),
        "monk" => battle.Afflict<BS_MonkStability>("GOBLIN", it => it.Init()),
        "skeleton" => battle.Afflict<BS_SkeletonStability>("GOBLIN", it => it.Init()),
        "water elemental" => battle.Afflict<BS_WaterElementalStability>("GOBLIN", it => it.Init()),
        _ => battle.Afflict<BS_WitchStability>("GOBLIN", it => it.Init()),
    };

    [Theory]
    [InlineData("flame", "FIRE", "FREEZE")]
    [InlineData("imp", "FIRE", "")]
    [InlineData("lightning mage", "ELECTRICITY", "")]
    [InlineData("monk", "POISON FIRE COLD ELECTRICITY", "FREEZE DEBUFF_ATTACK POISION")]
    [InlineData("skeleton", "POISON", "POISION")]
    [InlineData("water elemental", "FIRE", "")]
    [InlineData("witch", "COLD", "FREEZE")]
    public void ByNatureSomeCardsResist(string by, string damage, string behaviours)
    {
        var battle = new Battle().Put("GOBLIN", 0, 0);
        Resist(battle, by);
        var goblin = battle.Card("GOBLIN");
        battle.Do(() =>
        {
            foreach (var damageType in SoulLocks.AllDamage)
                goblin.GetCardSoul().SendDamage(1, damageType, null);
        });
        Expect.Equal(damage, string.Join(' ', battle.Log.Of("OnResistantToDamage").Select(line => line.Split(' ')[^1])));
        Expect.Equal(behaviours, string.Join(' ', Enum.GetValues<eBloodsucker>().Where(kind => kind < eBloodsucker._END && !goblin.IsCanCreateBloodsucker(kind))));
    }

    [Fact]
    public void AShieldBreaksAtTheFirstHit()
    {
        var battle = new Battle().Put("GOBLIN", 0, 0).Afflict<BS_WaterElementalShield>("GOBLIN", shield => shield.Init());
        battle.EndTurn(ePlayer.PLAYER_1);
        Expect.Equal(["UpdateLiveSteps WATER_ELEMENTAL_SHIELD -1"], battle.Log.Of("OnUpdateLiveSteps"));
        battle.Do(() =>
        {
            battle.Card("GOBLIN").GetCardSoul().SendDamage(50, eDamageType.PENALTY, null);
            battle.Card("GOBLIN").GetCardSoul().SendDamage(10, eDamageType.PENALTY, null);
        });
        Expect.Equal("GOBLIN 0,0 90", battle.Cards);
        Expect.Equal(["WaterElementalShieldBroken WATER_ELEMENTAL_SHIELD"], battle.Log.Of("OnWaterElementalShieldBroken"));
    }
}
