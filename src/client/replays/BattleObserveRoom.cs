namespace NetWork;

/// <summary>The friend whose battle is watched.</summary>
public static class BattleObserveRoom
{
    public static ePlayer pr_FriendPlayer { get; set; }
    public static IProfile? pr_FriendProfile { get; set; }

    /// <summary>Null when the room itself tells who he is.</summary>
    public static IProfile? pr_OpponentProfile { get; set; }
}
