using JXAnalitics;
using NetWork;

/// <summary>What both players of a clan's friendly battle do, and who looks on later.</summary>
static class ClanBattle
{
    public const string ROOM_LOCK = "CLAN_BATTLE_123X9589";

    /// <summary>Seconds after which a battle that has not come won't come: those that its room waits, and those of who joins it.</summary>
    public const float LONGEST_STEP = 25;

    /// <summary>Keeps the player's hands off for one step, but not for ever. What ends it answers false when it comes too late.</summary>
    public static Func<bool> Lock(string id, InputLock.eBackground background)
    {
        var isHeld = true;
        InputLock.LockAll(id, background);
        CoroutineInterpolator.TimerUnmanaged((Component)ClansManager.Inst, LONGEST_STEP, () => Release());
        return Release;

        bool Release()
        {
            if (!isHeld)
                return false;
            isHeld = false;
            InputLock.UnLockAll(id);
            return true;
        }
    }

    /// <param name="blockId">The chat's message about the battle.</param>
    /// <param name="arena">-1 is the player's own.</param>
    public static void Enter(uint blockId, IGameRoomWrapper room, int arena)
    {
        ClanWatchInfoController watch = new(blockId, new BattleRoomMetaData(Net.GetInst()!), eBattleWatchState.SERVER, room.pr_RoomId);
        MainMenu_moveToClan.MarkAsNeedToMoveToClanChat();
        ConcreteLoading.GoFromMainMenuToGameScene(room, false, watch, arena);
        JX_AnaliticsWriter.Inst.BattleStart(eAnaliticOpponentType.CLAN_BATTLE);
        BattleAnalyzer.Inst?.BattleStart(room.pr_RoomId, eAnaliticOpponentType.CLAN_BATTLE);
    }

    /// <param name="countView">Tells the clan that somebody watches the replay.</param>
    public static void Replay(string recordId, Action countView)
    {
        const string gone = "CCS_REPLAY_NO_LONGER_AVAILABLE";
        var release = Lock("CLAN_BATTLE_WATCH_CLICK", InputLock.eBackground.NONE);
        BattleArhiveRecorder.Inst!.LoadRecord(recordId, (isError, record) =>
        {
            if (!release())
                return;
            if (isError || record is null)
            {
                TextHintsManager.Inst?.Create(0, gone, StringManager.GetInst().GetString(gone));
                return;
            }
            MainMenu_moveToClan.MarkAsNeedToMoveToClanChat();
            countView();
            ConcreteLoading.GoFromMainMenuToReplayScene(record);
        });
    }
}
