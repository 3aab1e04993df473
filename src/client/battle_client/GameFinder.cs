namespace Game;

/// <summary>Where every battle begins.</summary>
public static partial class GameFinder
{
    public delegate void dOnJoinComplate(IGameRoomWrapper? roomWrapper, bool isSuccess);

    /// <summary>Comes back to a battle that goes on without the player. None does yet.</summary>
    public static void TryJoin(string gameName, ICoroutineManager coroutineManager, dOnJoinComplate clbk) => clbk(null, false);
}
