/// <summary>What the loading hands to a battle's scene.</summary>
public interface IGameInitContext
{
    IGameRoomWrapper? pr_Room { get; }
    int pr_Arena { get; }

    /// <summary>Where it takes place: in the training yard, or in a friend's arena.</summary>
    int pr_ShownArena { get; }

    IWatchInfoController? pr_WatchController { get; }

    /// <summary>False for a battle to which the player comes back.</summary>
    bool pr_IsFirstConnection { get; }

    void Init(IGameRoomWrapper room, int arena, bool isFirstConnection, IWatchInfoController watchController, int? shownArena = null);
}
