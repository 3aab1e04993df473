using Prof;

/// <summary>The rows of one leaderboard.</summary>
public interface IRatingsLoader
{
    /// <summary>Best first; empty until the first answer.</summary>
    IRatingProfile[] GetLoadedData();

    event Action<IRatingProfile[]>? ev_OnDataLoaded;
}

/// <summary>The leaderboard of the player's friends. There is none yet.</summary>
public static class RatingsLoaderFBFriends
{
    public static void Init() { }
    public static IRatingsLoader? GetInst() => null;
}
