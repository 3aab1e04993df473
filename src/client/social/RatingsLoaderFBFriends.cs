/// <summary>The leaderboard of the player's friends. There is none yet.</summary>
public static class RatingsLoaderFBFriends
{
    public static void Init() { }
}
