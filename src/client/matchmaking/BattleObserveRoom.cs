using Game;
using Prof;

namespace NetWork;

/// <summary>The friend whose battle is watched.</summary>
public static class BattleObserveRoom
{
    public static ePlayer pr_FriendPlayer { get; set; }
    public static IProfile? pr_FriendProfile { get; set; }
}
