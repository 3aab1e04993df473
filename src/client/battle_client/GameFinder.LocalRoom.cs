using NetWork;

namespace Game;

partial class GameFinder
{
    /// <summary>Opens a room of this process with a bot in it, and tells it what battle to prepare.</summary>
    /// <param name="roomId">Begins with the own user id.</param>
    public static IGameRoomWrapper CreateLocalRoom(IRoomRuntime runtime, LocalRoomEnvironment environment, string roomId, eBotMode botMode, bool isTraining, eHolidayEvents holidayEvent)
    {
        var room = new GameRoom.GameRoom(environment);
        room.Init(runtime, roomId, new() { ["mode"] = BotMode.ToStr(botMode), ["bot_preset_name"] = BattleBotDifficulty.Inst.CalculateBot() });
        var wrapper = new GameRoomWrapper(room, botMode == eBotMode.NORMAL_BOT ? eOpponentType.BOT : eOpponentType.TUTORIAL_BOT, new GameCardsSniffer(), null);
        wrapper.Send(CreateBattleInitPackage(isTraining, false, false, holidayEvent));
        return wrapper;
    }

    static Msg<eClientGameDataKey> CreateBattleInitPackage(bool isTraining, bool isClanBattle, bool isFriendBattle, eHolidayEvents holidayEvent)
    {
        var message = new Msg<eClientGameDataKey>();
        message.Set(eClientGameDataKey.MESSAGE_TYPE, eClientGameMessageType.BATTLE_INIT);
        var package = message.CreateNetMessage<eBattleInitKey>(eClientGameDataKey.BATTLE_INIT_PACKAGE);
        package.Set(eBattleInitKey.IS_TRAINING, isTraining);
        package.Set(eBattleInitKey.IS_CLAN_BATTLE, isClanBattle);
        package.Set(eBattleInitKey.IS_FRIEND_BATTLE, isFriendBattle);
        package.Set(eBattleInitKey.HOLIDAY_EVENT, holidayEvent);
        return message;
    }
}
