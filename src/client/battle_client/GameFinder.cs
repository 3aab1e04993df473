namespace Game;

/// <summary>Where every battle begins.</summary>
public static partial class GameFinder
{
    public delegate void dOnFindComplate(bool isSuccess, IGameRoomWrapper? roomWrapper, IWatchRoomWrapper? watchWrapper);
    public delegate void dOnJoinComplate(IGameRoomWrapper? roomWrapper, bool isSuccess);

    /// <summary>A battle against a bot, in a room of this process. There is none yet.</summary>
    public static void CreateBot(string gameRoomType, string watchRoomType, eBotMode botMode, bool isTraining, ICoroutineManager coroutineManager, dOnFindComplate clbk) =>
        clbk(false, null, null);

    /// <summary>Comes back to a battle that goes on without the player. None does yet.</summary>
    public static void TryJoin(string gameName, ICoroutineManager coroutineManager, dOnJoinComplate clbk) => clbk(null, false);

    /// <summary>Joins a battle to watch it. None can be watched yet.</summary>
    public static void TryWatch(string gameName, ICoroutineManager coroutineManager, dOnJoinComplate clbk) => clbk(null, false);
}
