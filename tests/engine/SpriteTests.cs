using Quillmark.Engine;

namespace Quillmark.Tests.Engine;

public class SpriteTests
{
    const string Cards = """
        Dwarf Goblin Archer LightningMage Mage Warrior OldKnight Witch Elf Illusionist Cyclop Hunter Orc Vampire Skeleton Flame Prince
        Thief Overlord Mistress Tornado Witcher Necromancer Shaman Werewolf Giant Golem Imps Monk Paladin DarkKnight Warlord Genie
        Dryad Druid Mummy Assassin Ninja Darkness Succubus WaterElemental LightElemental PrinceOfSilence Slug Spider MummyScarab
        LightElementalLittleSun ImpsAlone
        """;

    /// <summary>Names that the game makes from its own words; the rest stands in the table itself.</summary>
    static IEnumerable<string> NamesOfTheGame()
    {
        string[] ultimates = ["MeteorRain", "PoisonSpikes", "Mine", "HeavenWrath"];
        string[] chests = ["Wooden", "Iron", "Golden", "Killer", "Magical", "Giant", "SuperMagical", "Epic", "Legendary"];
        string[] figures = ["Damage", "Hitpoints", "Heal", "Poison", "Time", "Trap", "Counterattack", "Freezing", "ChargeDamage", "RageDamage",
            "DeathDamage", "UnitCount", "UnitDamage", "DebuffAttack", "BuffAttack"];
        return
        [
            .. from avatar in (string[])["Avatar1", "Avatar2"] from ultimate in ultimates from grey in (string[])["", "Uncolor"]
               select $"{avatar}{ultimate}Icon{grey}",
            .. from chest in chests from state in (string[])["Close", "Open"] select $"{chest}Chest{state}Icon",
            .. Cards.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Select(static c => $"Card{c}"),
            .. figures.Select(static f => $"CardParameterIcon{f}"),
            .. Enumerable.Range(1, 71).Select(static i => $"ClanIcon{i:00}"),
            .. Enumerable.Range(0, 13).SelectMany(static i => (string[])[$"ArenaIcon{i}", $"ArenaBack{i}"]),
            .. Enumerable.Range(1, 6).Select(static i => $"GemsPack{i}"), .. Enumerable.Range(1, 3).Select(static i => $"GoldPack{i}"),
            "RoleDamageDealerIcon", "RoleSupportIcon", "RoleTankIcon", "TilesQuestIcon", "ButtleQuestIcon", "SocialQuestIcon", "StandartQuestIcon",
            "NoClanIcon",
        ];
    }

    [Fact]
    public void EveryNameHasADrawing() =>
        Expect.DoesNotContain(NamesOfTheGame().Concat(SpriteLibrary.Names), static n => SpriteLibrary.Find(n) is null);

    [Fact]
    public void ASpriteIsAsLargeAsItsTableSays()
    {
        var panel = SpriteLibrary.Find("WINDOW_BODY")!;
        Expect.Equal(new(144, 144), panel.Size);
        Expect.Equal(new(42, 42, 42, 48), panel.Border);
        Expect.Null(SpriteLibrary.Find("no such drawing"));
    }

    [Fact]
    public void PlacesOnAPageNeverOverlapAndAreUsedAgain()
    {
        const int side = 256;
        var shelves = new Shelves(side, side);
        var random = new Random(7);
        var taken = new List<(int X, int Y, int Wide, int High)>();
        for (var step = 0; step < 3000; step++)
        {
            var (wide, high) = (random.Next(1, 9) * 8, random.Next(1, 9) * 8);
            if (random.Next(3) > 0 && shelves.TryTake(wide, high, out var x, out var y))
            {
                Expect.True(x >= 0 && y >= 0 && x + wide <= side && y + high <= side);
                Expect.DoesNotContain(taken, t => x < t.X + t.Wide && t.X < x + wide && y < t.Y + t.High && t.Y < y + high);
                taken.Add((x, y, wide, high));
            }
            else if (taken.Count > 0)
            {
                var gone = taken[random.Next(taken.Count)];
                shelves.GiveBack(gone.X, gone.Y, gone.Wide);
                taken.Remove(gone);
            }
        }
        taken.ForEach(t => shelves.GiveBack(t.X, t.Y, t.Wide));
        Expect.True(shelves.TryTake(side, side, out _, out _));
    }
}
