namespace Game;

/// <summary>Which process runs the battle that friends can watch: the host, or the player's own game.</summary>
public enum eBattleWatchState
{
    SERVER = 0,
    CLIENT = 1,
}

/// <summary>Publishes what friends need to watch the player's battle. Friends receive it together with his online status.</summary>
public interface IBattleRoomMetaData
{
    void WatchModeStart(eBattleWatchState battleWatchState, string battleRoomId, ePlayer player, int arena);
    void WatchModeEnd();

    /// <summary>Called after a reconnect: publishes the running battle again, in case the host has lost this information.</summary>
    void OnRecconect();
}

/// <summary>What a friend needs to watch a player's battle.</summary>
public interface IWatchRoomData
{
    eBattleWatchState pr_WatchState { get; }
    string pr_BattleRoomId { get; }
    ePlayer pr_Player { get; }
    int pr_Arena { get; }
}
