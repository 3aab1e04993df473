using FriendBattleInvite;
using JXAnalitics;
using NetWork;

/// <summary>The way into a friendly battle: who accepts opens the room, who invited comes there.</summary>
public static class FriendBattle
{
    const string LOCK = "FRIEND_BATTLE_123X9589";
    const string ROOM = "game_room";

    /// <summary>Seconds that the one who accepted waits in his room.</summary>
    const float PATIENCE = 15;

    /// <summary>Arena of the player himself.</summary>
    const int OWN_ARENA = -1;

    public static void Accept(IInviteFromFriend invite)
    {
        InputHold hold = new(LOCK);
        GameFinder.CreateDuel(false, true, ROOM, PATIENCE, Net.GetInst()!.CreateCoroutineManager(), invite.Apply, (isSuccess, room, _) =>
            Enter(hold, isSuccess ? room : null, Math.Clamp(invite.pr_BattleArena, 0, ArenasTexts.pr_LastArenaNum)));
    }

    public static void Join(string battleRoomName)
    {
        SearchingOpponentWindow.GiveUp();
        InputHold hold = new(LOCK);
        GameFinder.TryJoin(battleRoomName, Net.GetInst()!.CreateCoroutineManager(), (room, isSuccess) => Enter(hold, isSuccess ? room : null, OWN_ARENA));
    }

    static void Enter(InputHold hold, IGameRoomWrapper? room, int arena)
    {
        var isInTime = hold.Release();
        if (room is null)
            return;
        if (!isInTime)
        {
            room.Dispose();
            return;
        }
        WatchInfoController watch = new(new BattleRoomMetaData(Net.GetInst()!), eBattleWatchState.SERVER, room.pr_RoomId);
        ConcreteLoading.GoFromMainMenuToGameScene(room, false, watch, arena);
        JX_AnaliticsWriter.Inst.BattleStart(eAnaliticOpponentType.FRIEND);
        BattleAnalyzer.Inst?.BattleStart(room.pr_RoomId, eAnaliticOpponentType.FRIEND);
    }
}
