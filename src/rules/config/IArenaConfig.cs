namespace ProfConfig;

public interface IArenaConfig
{
    /// <summary>How far a rating may fall below an arena's threshold before the player leaves it.</summary>
    int pr_DowngradeOffset { get; }

    IConcreteArena GetRatingForArena(int arena);
    IConcreteArena GetArenaFromRating(int rating);
    IArenaRatingOffset GetUpgradeRatingOffset(int rating);
    IArenaRatingOffset GetDowngradeRatingOffset(int rating);
}

public interface IConcreteArena
{
    int pr_ArenaId { get; }
    int pr_Rationg { get; }
    int pr_GoldReward { get; }
}

public interface IArenaRatingOffset
{
    int pr_Min { get; }
    int pr_Max { get; }
}
