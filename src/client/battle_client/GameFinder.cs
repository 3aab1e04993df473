using System.Collections;
using NetWork;
using Prof;
using ProfConfig;
using RTimeStamp;

namespace Game;

/// <summary>Where every battle begins.</summary>
public static partial class GameFinder
{
    public delegate void dOnFindComplate(bool isSuccess, IGameRoomWrapper? roomWrapper, IWatchRoomWrapper? watchWrapper);
    public delegate void dOnJoinComplate(IGameRoomWrapper? roomWrapper, bool isSuccess);

    const double BOT_SEARCH_TIME = 0.5;

    /// <summary>A battle against a bot, in a room of this process. Nobody can watch it yet.</summary>
    public static void CreateBot(string gameRoomType, string watchRoomType, eBotMode botMode, bool isTraining, ICoroutineManager coroutineManager, dOnFindComplate clbk) =>
        coroutineManager.StartCoroutine(CreateBot(botMode, isTraining, clbk));

    static IEnumerator CreateBot(eBotMode botMode, bool isTraining, dOnFindComplate clbk)
    {
        yield return new WaitSeconds(BOT_SEARCH_TIME);
        var net = Net.GetInst()!;
        // It outlives the scene that asked for it.
        var runtime = new CoroutineRoomRuntime(net.CreateCoroutineManager(), net.GetConnectionUserId(), new RoomDatabase(net));
        var holidayEvent = isTraining || !TutorialUtility.IsComplete ? eHolidayEvents.EMPTY
            : ProfileConfigManager.Inst!.pr_Conf!.pr_HolidayEvents.GetCur(CloudTimeStamp.Inst!.GetTimeStamp())?.pr_Type ?? eHolidayEvents.EMPTY;
        clbk(true, CreateLocalRoom(runtime, new(), GenerateUniqueGameRoomId(), botMode, isTraining, holidayEvent), null);
    }

    static string GenerateUniqueGameRoomId() =>
        FormattableString.Invariant($"{Net.GetInst()!.GetConnectionUserId()}_{ProfileManager.Inst!.MyProf.pr_Battle.GetBattleIndexAndIncrement()}");

    /// <summary>Comes back to a battle that goes on without the player. None does yet.</summary>
    public static void TryJoin(string gameName, ICoroutineManager coroutineManager, dOnJoinComplate clbk) => clbk(null, false);

    /// <summary>Joins a battle to watch it. None can be watched yet.</summary>
    public static void TryWatch(string gameName, ICoroutineManager coroutineManager, dOnJoinComplate clbk) => clbk(null, false);
}
