using NetWork;

namespace ProfConfig;

/// <summary>The ratings that players need for the arenas, and the arenas' rewards.</summary>
public interface IArenaConfig
{
    /// <summary>A player stays in his arena until his rating is more than this number of trophies below the arena's threshold.</summary>
    int pr_DowngradeOffset { get; }

    /// <summary>Returns the settings of an arena.</summary>
    IConcreteArena GetRatingForArena(int arena);

    /// <summary>Returns the highest arena whose threshold the rating reaches.</summary>
    IConcreteArena GetArenaFromRating(int rating);

    IArenaRatingOffset GetUpgradeRatingOffset(int rating);
    IArenaRatingOffset GetDowngradeRatingOffset(int rating);
}

/// <summary>One arena: the rating that it requires, and the gold for a victory there.</summary>
public interface IConcreteArena
{
    int pr_ArenaId { get; }
    int pr_Rationg { get; }
    int pr_GoldReward { get; }
}

/// <summary>A range by which a rating can change. Not used by the game.</summary>
public interface IArenaRatingOffset
{
    int pr_Min { get; }
    int pr_Max { get; }
}

/// <summary>The configuration record with the arenas.</summary>
public sealed class ArenaConfig() : ConfBase(NAME), IArenaConfig
{
    public const string NAME = "arena";

    public int pr_DowngradeOffset => pr_MyDataObject.ForcedGetInt("downgrade_offset");

    public IConcreteArena GetRatingForArena(int arena) => GetConcreteArena(arena);

    public ConcreteArena GetConcreteArena(int arena) => new(arena, pr_MyDataObject.Obj("arenas").Obj(arena.Digits()));

    public IConcreteArena GetArenaFromRating(int rating)
    {
        var arenas = pr_MyDataObject.Obj("arenas");
        ConcreteArena? reached = null;
        for (var number = 1; arenas.GetDataObj(number.Digits()) is { } data; number++)
        {
            var arena = new ConcreteArena(number, data);
            if (arena.pr_Rationg > rating)
                break;
            reached = arena;
        }
        Assert.Check(reached is not null, "IArenaConfig.GetArenaFromRating Not found arena");
        return reached ?? GetConcreteArena(1);
    }

    public IArenaRatingOffset GetUpgradeRatingOffset(int rating) => FindRatingOffset("rating_upgrade", rating);
    public IArenaRatingOffset GetDowngradeRatingOffset(int rating) => FindRatingOffset("rating_downgrade", rating);

    ArenaRatingOffset FindRatingOffset(string key, int rating)
    {
        var offsets = pr_MyDataObject.Array(key);
        var offset = offsets.First(rating, static (entry, wanted) => entry.ForcedGetInt("rating") >= wanted);
        Assert.Check(offset is not null, $"ArenaConfig.FindRatingOffset Not found offset for rating: {rating}");
        return new ArenaRatingOffset(offset ?? offsets.ForcedGetDataObjectOrReturnEmpty(0));
    }

    /// <summary>One arena: the rating that it requires, and the gold for a victory there.</summary>
    public sealed class ConcreteArena(int arenaId, IDataObject dataObject) : IConcreteArena
    {
        public int pr_ArenaId => arenaId;
        public int pr_Rationg => dataObject.ForcedGetInt("rating");
        public int pr_GoldReward => dataObject.ForcedGetInt("gold_reward");
    }

    /// <summary>A range by which a rating can change. Not used by the game.</summary>
    public sealed class ArenaRatingOffset(IDataObject dataObject) : IArenaRatingOffset
    {
        public int pr_Min => dataObject.ForcedGetInt("delta_min");
        public int pr_Max => dataObject.ForcedGetInt("delta_max");
    }
}
