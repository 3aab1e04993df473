namespace Game;

/// <summary>Where the battle runs that friends may watch.</summary>
public enum eBattleWatchState
{
    SERVER = 0,
    CLIENT = 1,
}

/// <summary>What friends need to watch the own battle, kept with the online status.</summary>
public interface IBattleRoomMetaData
{
    void WatchModeStart(eBattleWatchState battleWatchState, string battleRoomId, ePlayer player, int arena);
    void WatchModeEnd();

    /// <summary>Tells it again, should it have been forgotten.</summary>
    void OnRecconect();
}

public interface IWatchRoomData
{
    eBattleWatchState pr_WatchState { get; }
    string pr_BattleRoomId { get; }
    ePlayer pr_Player { get; }
    int pr_Arena { get; }
}
