using NetWork;
using ProfConfig;
using Prof;
using RTimeStamp;

namespace Game;

/// <summary>Where every battle begins. A flow tells its result once, unless it was cancelled before.</summary>
public static partial class GameFinder
{
    public delegate void dOnFindComplate(bool isSuccess, IGameRoomWrapper? roomWrapper, IWatchRoomWrapper? watchWrapper);
    public delegate void dOnJoinComplate(IGameRoomWrapper? roomWrapper, bool isSuccess);

    /// <summary>A battle against a bot, in a room of this process.</summary>
    public static IGameFinder CreateBot(string gameRoomType, string watchRoomType, eBotMode botMode, bool isTraining, ICoroutineManager coroutineManager, dOnFindComplate clbk) =>
        new Bot(watchRoomType, botMode, isTraining, coroutineManager, clbk);

    /// <summary>Comes back to a battle that goes on without the player. None does yet.</summary>
    public static void TryJoin(string gameName, ICoroutineManager coroutineManager, dOnJoinComplate clbk) => clbk(null, false);

    /// <summary>Joins a battle to watch it. None can be watched yet.</summary>
    public static void TryWatch(string gameName, ICoroutineManager coroutineManager, dOnJoinComplate clbk) => clbk(null, false);

    static INet Network => Net.GetInst()!;
    static IProfileWrite Profile => ProfileManager.Inst!.MyProf;

    /// <summary>Begins with the own user id, which makes this player the room's first.</summary>
    public static string GenerateUniqueGameRoomId() => $"{Network.GetConnectionUserId()}_{Profile.pr_Battle.GetBattleIndexAndIncrement()}";

    public static Msg<eClientGameDataKey> CreateBattleInitPackage(bool isTraining, bool isClanBattle, bool isFriendBattle, eHolidayEvents holidayEvent)
    {
        var message = new Msg<eClientGameDataKey>();
        message.Set(eClientGameDataKey.MESSAGE_TYPE, eClientGameMessageType.BATTLE_INIT);
        var package = message.CreateNetMessage<eBattleInitKey>(eClientGameDataKey.BATTLE_INIT_PACKAGE);
        if (JX_RemoteConfig.Inst?.pr_ProfileConfigRemoteModifier is { } remoteConfig)
            package.Set(eBattleInitKey.REMOTE_CONFIG, remoteConfig.Serialize());
        package.Set(eBattleInitKey.IS_TRAINING, isTraining);
        package.Set(eBattleInitKey.IS_CLAN_BATTLE, isClanBattle);
        package.Set(eBattleInitKey.IS_FRIEND_BATTLE, isFriendBattle);
        package.Set(eBattleInitKey.HOLIDAY_EVENT, holidayEvent);
        return message;
    }

    static eHolidayEvents GetHolidayEvent() =>
        ProfileConfigManager.Inst!.pr_Conf!.pr_HolidayEvents.GetCur(CloudTimeStamp.Inst!.GetTimeStamp())?.pr_Type ?? eHolidayEvents.EMPTY;
}
