using FriendBattleInvite;
using JXAnalitics;
using NetWork;

/// <summary>The way into a friendly battle: who accepts opens the room, who invited comes there.</summary>
public static class FriendBattle
{
    const string LOCK = "FRIEND_BATTLE_123X9589";
    const string ROOM = "game_room";

    public const string GONE = "FRND_BTL_LEFT", OFF = "FRND_BTL_CANCELED_2";
    const string TOO_LATE = "FRND_BTL_TOO_LATE", NO_ANSWER = "INVITE_NO_ANSWER";

    /// <summary>Seconds that the one who accepted waits in his room.</summary>
    const float PATIENCE = 15;

    /// <summary>Arena of the player himself.</summary>
    const int OWN_ARENA = -1;

    static InputHold Hold() => new(LOCK, onSilence: static () => TextHintsManager.Tell(NO_ANSWER));

    public static void Accept(IInviteFromFriend invite)
    {
        var hold = Hold();
        IGameFinder? finder = null;
        invite.evOnInviteFromFriendComplete += OnInviteComplete;
        finder = GameFinder.CreateDuel(false, true, ROOM, PATIENCE, Net.GetInst()!.CreateCoroutineManager(), OnRoomCreated, (isSuccess, room, _) =>
        {
            invite.evOnInviteFromFriendComplete -= OnInviteComplete;
            // Who has ended it told so; else he was awaited and did not come.
            Enter(hold, isSuccess ? room : null, Math.Clamp(invite.pr_BattleArena, 0, ArenasTexts.pr_LastArenaNum), invite.pr_CompleteState == eCompleteStateIncoming.SUCCESS_DUEL_STARTED ? NO_ANSWER
                : invite.pr_InviteType == eInviteType.BROADCAST ? TOO_LATE : OFF);
        });

        // He may call it off, or fight somebody else, in the same moment.
        void OnInviteComplete(IInviteFromFriend ended, eCompleteStateIncoming state)
        {
            if (state != eCompleteStateIncoming.SUCCESS_DUEL_STARTED)
                finder?.Cancel(null);
        }

        void OnRoomCreated(string battleRoomName)
        {
            // Nobody will come for a challenge that has ended meanwhile.
            if (invite.pr_CompleteState == eCompleteStateIncoming._END)
                invite.Apply(battleRoomName);
            else
                finder?.Cancel(null);
        }
    }

    public static void Join(string battleRoomName)
    {
        var hold = Hold();
        GameFinder.TryJoin(battleRoomName, Net.GetInst()!.CreateCoroutineManager(), (room, isSuccess) => Enter(hold, isSuccess ? room : null, OWN_ARENA, OFF));
    }

    /// <param name="inVain">What the player reads when there is no battle.</param>
    static void Enter(InputHold hold, IGameRoomWrapper? room, int arena, string inVain)
    {
        var isAwaited = hold.Release();
        if (!isAwaited || room is null)
        {
            room?.Dispose();
            // Else he has been told already.
            if (isAwaited)
                TextHintsManager.Tell(inVain);
            return;
        }
        WatchInfoController watch = new(new BattleRoomMetaData(Net.GetInst()!), eBattleWatchState.SERVER, room.pr_RoomId);
        ConcreteLoading.GoFromMainMenuToGameScene(room, false, watch, arena);
        JX_AnaliticsWriter.Inst.BattleStart(eAnaliticOpponentType.FRIEND);
        BattleAnalyzer.Inst?.BattleStart(room.pr_RoomId, eAnaliticOpponentType.FRIEND);
    }
}
