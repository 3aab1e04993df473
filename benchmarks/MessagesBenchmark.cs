using System.Diagnostics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quillmark.Benchmarks;

/// <summary>Compares how fast a record of 40 values is serialized and read back as a <see cref="NetMessage"/> and as JSON.</summary>
static partial class MessagesBenchmark
{
    const int WARM_UP_ROUNDS = 10;
    const int ROUNDS = 25;
    const int REPEATS = 20_000;

    enum eKey
    {
        Id, Level, Arena, Rating, Gold, Gems, Kills, Losses, Turns, Moves, Combo, Points, Seed, Version, Mana,
        Health, Damage, Healed, Speed, Time, Left, Coef, Winrate, Card1, Card2, Card3, Card4, Card5, Card6,
        User, Name, Clan, Country, IsWin, IsBot, IsTutorial, IsOnline, Start, End, Skill,
    }

    /// <summary>40 values like those in a typical message of the game.</summary>
    internal sealed record Values
    {
        public int Id, Level, Arena, Rating, Gold, Gems, Kills, Losses, Turns, Moves, Combo, Points, Seed, Version;
        public float Mana, Health, Damage, Healed, Speed, Time, Left, Coef, Winrate;
        public eCard Card1, Card2, Card3, Card4, Card5, Card6;
        public string User = "", Name = "", Clan = "", Country = "";
        public bool IsWin, IsBot, IsTutorial, IsOnline;
        public long Start, End;
        public double Skill;
    }

    // Uses generated code, which is the fastest way that the JSON library offers.
    [JsonSourceGenerationOptions(IncludeFields = true)]
    [JsonSerializable(typeof(Values))]
    sealed partial class ValuesContext : JsonSerializerContext;

    static readonly Values s_Values = new()
    {
        Id = 70213, Level = 7, Arena = 3, Rating = 412, Gold = 1250, Gems = 36, Kills = 5, Losses = 2,
        Turns = 14, Moves = 51, Combo = 4, Points = 980, Seed = 521288629, Version = 76,
        Mana = 17.5f, Health = 312.25f, Damage = 1048.5f, Healed = 96f, Speed = 1.2f, Time = 203.4f,
        Left = 6.6f, Coef = 0.55f, Winrate = 0.612f,
        Card1 = eCard.DWARF, Card2 = eCard.ELF, Card3 = eCard.NINJA, Card4 = eCard.SPIDER, Card5 = eCard.GOLEM,
        Card6 = eCard.WITCHER,
        User = "u5f2c91d0", Name = "Marigold", Clan = "Ink & Ember", Country = "PT",
        IsWin = true, IsBot = false, IsTutorial = false, IsOnline = true,
        Start = 1_767_225_600_000, End = 1_767_225_803_400,
        Skill = 1512.75,
    };

    static readonly Values s_ReadValues = new();

    public static void Measure(string[] args)
    {
        var asMessage = Write(s_Values);
        var asJson = JsonSerializer.SerializeToUtf8Bytes(s_Values, ValuesContext.Default.Values);
        Read(asMessage, s_ReadValues);
        if (s_ReadValues != s_Values || JsonSerializer.Deserialize(asJson, ValuesContext.Default.Values) != s_Values)
            throw new InvalidOperationException("The values have changed on the way.");

        var message = new List<double>();
        var json = new List<double>();
        long messageAllocated = 0, jsonAllocated = 0;
        for (var round = 0; round < WARM_UP_ROUNDS + ROUNDS; round++)
        {
            message.Add(Time(WriteAndReadMessage, out messageAllocated));
            json.Add(Time(WriteAndReadJson, out jsonAllocated));
        }

        var (messageTime, jsonTime) = (Median(message), Median(json));
        Console.WriteLine($"message: {messageTime,6:F0} ns, {messageAllocated,5} bytes allocated, {asMessage.Length,4} bytes long");
        Console.WriteLine($"JSON:    {jsonTime,6:F0} ns, {jsonAllocated,5} bytes allocated, {asJson.Length,4} bytes long");
        Console.WriteLine(
            $"A message of 40 values goes to bytes and back {jsonTime / messageTime:F1} times as fast as JSON, "
            + $"allocates {messageAllocated} bytes against {jsonAllocated}, and is {asMessage.Length} bytes long against {asJson.Length}.");
    }

    static double Time(Action action, out long allocated)
    {
        action();
        var before = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < REPEATS; i++)
            action();
        var elapsed = Stopwatch.GetElapsedTime(start);
        allocated = (GC.GetAllocatedBytesForCurrentThread() - before) / REPEATS;
        return elapsed.TotalNanoseconds / REPEATS;
    }

    static void WriteAndReadMessage() => Read(Write(s_Values), s_ReadValues);

    static void WriteAndReadJson()
    {
        // Copies the values for a fair comparison, because WriteAndReadMessage also creates a new message each time.
        var bytes = JsonSerializer.SerializeToUtf8Bytes(s_Values with { }, ValuesContext.Default.Values);
        JsonSerializer.Deserialize(bytes, ValuesContext.Default.Values);
    }

    static double Median(List<double> times) => times.Skip(WARM_UP_ROUNDS).Order().ElementAt(ROUNDS / 2);

    static byte[] Write(Values record)
    {
        var message = new Msg<eKey>();
        message.Set(eKey.Id, record.Id);
        message.Set(eKey.Level, record.Level);
        message.Set(eKey.Arena, record.Arena);
        message.Set(eKey.Rating, record.Rating);
        message.Set(eKey.Gold, record.Gold);
        message.Set(eKey.Gems, record.Gems);
        message.Set(eKey.Kills, record.Kills);
        message.Set(eKey.Losses, record.Losses);
        message.Set(eKey.Turns, record.Turns);
        message.Set(eKey.Moves, record.Moves);
        message.Set(eKey.Combo, record.Combo);
        message.Set(eKey.Points, record.Points);
        message.Set(eKey.Seed, record.Seed);
        message.Set(eKey.Version, record.Version);
        message.Set(eKey.Mana, record.Mana);
        message.Set(eKey.Health, record.Health);
        message.Set(eKey.Damage, record.Damage);
        message.Set(eKey.Healed, record.Healed);
        message.Set(eKey.Speed, record.Speed);
        message.Set(eKey.Time, record.Time);
        message.Set(eKey.Left, record.Left);
        message.Set(eKey.Coef, record.Coef);
        message.Set(eKey.Winrate, record.Winrate);
        message.Set(eKey.Card1, record.Card1);
        message.Set(eKey.Card2, record.Card2);
        message.Set(eKey.Card3, record.Card3);
        message.Set(eKey.Card4, record.Card4);
        message.Set(eKey.Card5, record.Card5);
        message.Set(eKey.Card6, record.Card6);
        message.Set(eKey.User, record.User);
        message.Set(eKey.Name, record.Name);
        message.Set(eKey.Clan, record.Clan);
        message.Set(eKey.Country, record.Country);
        message.Set(eKey.IsWin, record.IsWin);
        message.Set(eKey.IsBot, record.IsBot);
        message.Set(eKey.IsTutorial, record.IsTutorial);
        message.Set(eKey.IsOnline, record.IsOnline);
        message.Set(eKey.Start, record.Start);
        message.Set(eKey.End, record.End);
        message.Set(eKey.Skill, record.Skill);
        return message.ToByteArray();
    }

    static void Read(byte[] bytes, Values record)
    {
        var message = NetMessage.CreateMessage<eKey>(bytes)!;
        record.Id = message.GetInt(eKey.Id);
        record.Level = message.GetInt(eKey.Level);
        record.Arena = message.GetInt(eKey.Arena);
        record.Rating = message.GetInt(eKey.Rating);
        record.Gold = message.GetInt(eKey.Gold);
        record.Gems = message.GetInt(eKey.Gems);
        record.Kills = message.GetInt(eKey.Kills);
        record.Losses = message.GetInt(eKey.Losses);
        record.Turns = message.GetInt(eKey.Turns);
        record.Moves = message.GetInt(eKey.Moves);
        record.Combo = message.GetInt(eKey.Combo);
        record.Points = message.GetInt(eKey.Points);
        record.Seed = message.GetInt(eKey.Seed);
        record.Version = message.GetInt(eKey.Version);
        record.Mana = message.GetFloat(eKey.Mana);
        record.Health = message.GetFloat(eKey.Health);
        record.Damage = message.GetFloat(eKey.Damage);
        record.Healed = message.GetFloat(eKey.Healed);
        record.Speed = message.GetFloat(eKey.Speed);
        record.Time = message.GetFloat(eKey.Time);
        record.Left = message.GetFloat(eKey.Left);
        record.Coef = message.GetFloat(eKey.Coef);
        record.Winrate = message.GetFloat(eKey.Winrate);
        record.Card1 = message.GetEnum<eCard>(eKey.Card1);
        record.Card2 = message.GetEnum<eCard>(eKey.Card2);
        record.Card3 = message.GetEnum<eCard>(eKey.Card3);
        record.Card4 = message.GetEnum<eCard>(eKey.Card4);
        record.Card5 = message.GetEnum<eCard>(eKey.Card5);
        record.Card6 = message.GetEnum<eCard>(eKey.Card6);
        record.User = message.GetString(eKey.User);
        record.Name = message.GetString(eKey.Name);
        record.Clan = message.GetString(eKey.Clan);
        record.Country = message.GetString(eKey.Country);
        record.IsWin = message.GetBool(eKey.IsWin);
        record.IsBot = message.GetBool(eKey.IsBot);
        record.IsTutorial = message.GetBool(eKey.IsTutorial);
        record.IsOnline = message.GetBool(eKey.IsOnline);
        record.Start = message.GetLong(eKey.Start);
        record.End = message.GetLong(eKey.End);
        record.Skill = message.GetDouble(eKey.Skill);
    }
}
