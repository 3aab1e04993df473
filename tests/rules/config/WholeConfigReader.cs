using System.Reflection;
using ProfConfig;
using ICard = ProfConfig.ICard;

namespace Quillmark.Tests.Rules.Config;

/// <summary>
/// Reads the properties and calls the methods of the configuration, and of all records in it, with sample arguments. A new method whose
/// parameters are unknown here causes an exception, until values for them are added.
/// </summary>
sealed class WholeConfigReader(IQM_Config conf)
{
    static readonly string[] s_Packs =
        ["battle_pack_1", "battle_pack_4", "holiday_pack_halloween", "holiday_pack_magic", "holiday_pack_christmas", "holiday_pack_new_year"];

    readonly HashSet<string> m_Read = [];

    /// <summary>Number of different members that were read.</summary>
    public int Count => m_Read.Count;

    public void Read() => Read(typeof(IQM_Config), conf);

    static IEnumerable<object> Numbers(int first, int last) => Enumerable.Range(first, last - first + 1).Cast<object>();

    /// <summary>Returns the values with which a parameter is tested.</summary>
    IEnumerable<object> Values(object owner, MethodInfo method, ParameterInfo parameter) => (method.Name, parameter.Name) switch
    {
        (nameof(IClanRequestCards.GetDonateRewards), _) => [eCardRarity.COMMON, eCardRarity.RARE, eCardRarity.EPIC],
        (nameof(IQuestsConf.GetChestsPoints), _) => Enumerable.Range(0, conf.pr_Quests.pr_ChestsChainsCount)
            .SelectMany(conf.pr_Quests.GetChestsChain).Distinct().Cast<object>(),
        (nameof(IUserConf.GetUserLevel), _) => Numbers(1, conf.pr_User.pr_MaxLevel),
        (nameof(ITutorialConf.GetTutorialConf), _) => Numbers(1, 7),
        (nameof(IQuestsConf.GetChestsChain), _) => Numbers(0, conf.pr_Quests.pr_ChestsChainsCount - 1),
        (nameof(IBotConf.GetBotPreset), _) => conf.pr_Battle.pr_BotConf.pr_BotsPresets.Select(preset => preset.pr_Type),
        (_, "level" or "lvl" or "lastLevel" or "newLevel") => Numbers(1, owner is ICard card ? card.pr_MaxLevel : 13),
        (_, "arena" or "arenaNum" or "arenaMax" or "arenaLvl") => Numbers(0, 12),
        (_, "rating") => [0, 99, 1000, 5000],
        (_, "row" or "usersCount") => Numbers(1, 50),
        (_, "chestLvl") => Numbers(0, 5),
        (_, "dropIndex" or "count" or "buyCount" or "searchingSec" or "wins") => Numbers(0, 30),
        (_, "index") => Numbers(0, 3),
        (_, "attack" or "val") => [1f],
        (_, "isEpicSunday") => [true, false],
        (_, "allUsersRatings") => [Enumerable.Range(0, 50).ToArray()],
        (_, "worked") => [Array.Empty<string>()],
        (_, "localization") => ["en"],
        (_, "id") when parameter.ParameterType == typeof(string) => s_Packs,
        (_, "iapId") => s_Packs.Select(id => "quillmark." + id),
        (_, "id") => [0L],
        (_, "now") => [DateTime.UtcNow],
        (_, "utcFrom1970TimeStamp") => [DateTimeOffset.UtcNow.ToUnixTimeSeconds()],
        _ when parameter.ParameterType.IsEnum => Enum.GetValues(parameter.ParameterType).Cast<object>().SkipLast(1),
        _ => throw new InvalidOperationException($"no values for {parameter.Name} of {method.DeclaringType}.{method.Name}"),
    };

    void Read(Type type, object owner)
    {
        foreach (var method in type.GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly))
        {
            if (method.IsGenericMethod || method.Name.StartsWith("set_") || method.Name == nameof(IHolidayEventConf.Compare)
                || method.ReturnType == typeof(ILocalPlayer) || method.IsVirtual && !type.IsInterface)
                continue;
            m_Read.Add($"{type.Name}.{method.Name}");
            IEnumerable<object?[]> calls = [[]];
            foreach (var parameter in method.GetParameters())
                calls = [.. parameter.IsOut
                    ? calls.Select(call => (object?[])[.. call, null])
                    : calls.SelectMany(call => Values(owner, method, parameter).Select(value => (object?[])[.. call, value]))];
            foreach (var arguments in calls)
                ReadResult(method.Invoke(owner, arguments));
        }
    }

    void ReadResult(object? result)
    {
        if (result is Array { Length: > 0 } array && array.GetType().GetElementType()!.IsInterface)
            foreach (var element in array)
                ReadResult(element);
        if (result is null || result.GetType().Namespace != nameof(ProfConfig) || result.GetType().IsEnum || result is Array)
            return;
        foreach (var part in result.GetType().GetInterfaces().Where(part => part is { Namespace: nameof(ProfConfig), IsPublic: true } && part != typeof(IConf)))
            Read(part, result);
        // These classes have members that are not in the interfaces, because only the battle's rules use them.
        if (result is UltimateBase)
            Read(result.GetType(), result);
        if (result is ICard card && ModuleOf(card) is { } module)
            Read(module.GetType(), module);
    }

    public static CardModule? ModuleOf(ICard card)
    {
        using var none = Assert.Capture();
        return card.GetModule<CardModule>();
    }
}
