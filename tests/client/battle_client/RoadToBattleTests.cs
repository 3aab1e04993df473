using Game;
using GameModel;
using NetWork;
using Prof;
using Quillmark.Engine;
using Quillmark.Tests.Client.Starting;

namespace Quillmark.Tests.Client.Battles;

public sealed class RoadToBattleTests
{
    const double FRAME = 1 / 20.0;

    [Fact]
    public void The_battle_button_leads_into_a_battle_and_back_with_its_reward()
    {
        using var game = new StartedGame();
        game.RunTo("MainMenu");
        var memory = 0L;
        for (var round = 0; round < 5; round++)
        {
            if (round == 1)
                memory = GC.GetTotalMemory(true);
            Begin(game);
            Play(game);
            var reward = BattleFinalRewardSession.Inst.Get()!;
            var (gold, rating, chests) = Wealth();
            game.RunUntil(() =>
            {
                // Ignored until the result has been seen.
                if (Scenes.FindComponent<FinalFightWindow>()?.Object.FindBelow("Close") is { } close)
                    Pointer.Click(close);
                return StartedGame.Scene != "Game";
            });
            game.RunTo("MainMenu");
            game.RunUntil(() => BattleFinalRewardSession.Inst.Get() is null);
            Expect.Equal((gold + reward.pr_Gold, rating + reward.pr_Rating, chests + (reward.pr_Chest == eChest._END ? 0 : 1)), Wealth());
            // Shown when it has flown there.
            Expect.Equal(gold, game.Profile.pr_Currency.pr_Gold.pr_Deffered.pr_Value);
            game.RunUntil(() => game.Profile.pr_Currency.pr_Gold.pr_Deffered.pr_Value == gold + reward.pr_Gold, 2);
            game.RunUntil(() => game.Profile.pr_Battle.GetBattleSceneName().Length == 0 && PlayWithBot.Inst.pr_Reward is null);

            (int, int, int) Wealth() => (game.Profile.pr_Currency.pr_Gold.pr_Value, game.Profile.pr_UserRating.pr_Value,
                Enumerable.Range(0, 4).Count(i => game.Profile.pr_ChestStack.GetSlot(i)!.pr_State == eChestSlotState.CHEST_CLOSED));
        }
        Expect.Empty(game.Asserts);
        // One recorded battle takes a quarter of a megabyte, a scene much more.
        Expect.InRange(GC.GetTotalMemory(true) - memory, long.MinValue, 600_000);
    }

    [Fact]
    public void A_battle_with_a_bot_outlasts_a_silent_server_and_a_nap_but_not_a_long_sleep()
    {
        using var game = new StartedGame();
        game.RunTo("MainMenu");
        game.Profile.pr_UserRating.pr_Value = 50;
        Begin(game);
        Play(game, seconds: 20);
        foreach (var room in NetWork.Net.GetInst()!.GetRooms())
            game.Backend.Faults.SilentRooms.Add(room.pr_RoomId);
        game.RunUntil(() => NetWork.Net.GetInst()!.GetState() == eNetworkState.RECONNECTING, 60);
        Play(game, seconds: 20);
        Expect.False(InputLock.IsGuiLockWith("NoConnectionIcon"));
        game.Backend.Faults.SilentRooms.Clear();
        game.RunUntil(() => NetWork.Net.GetInst()!.GetState() == eNetworkState.CONNECTED, 60);
        game.Engine.Run(1, 40);
        Play(game, seconds: 20);
        Expect.Equal("Game", StartedGame.Scene);

        game.Engine.Run(1, 100);
        game.RunTo("MainMenu");
        game.RunUntil(() => game.Profile.pr_UserRating.pr_Value < 50, 10);
        game.RunUntil(() => PlayWithBot.Inst.pr_Reward is null);
        Begin(game);
        Play(game);
        Expect.Empty(game.Asserts);
    }

    [Fact]
    public void Who_looks_for_a_battle_meets_another_player_who_does()
    {
        using var game = new StartedGame();
        game.RunTo("MainMenu");
        using var friend = Invite(game);
        Begin(game);
        Expect.Equal(eOpponentType.PLAYER, GameInitContext.Inst!.pr_Room!.pr_OpponentType);
        Play(game);
        var reward = BattleFinalRewardSession.Inst.Get()!;
        Expect.True(reward.pr_IsWin && reward.pr_Rating > 0);
        Expect.Empty(game.Asserts);
    }

    /// <summary>Another player, who looks for a battle too, and then never moves.</summary>
    static PIONetwork.PIOConnection Invite(StartedGame game)
    {
        Preferences.Delete("SPECIAL_USER_UDID");
        Device.Id = "friend";
        (string User, string Code)? identity = null;
        NetWork.Net.CreateOrGetInternalUserId((_, userId, _, authCode) => identity = (userId, authCode));
        game.RunUntil(() => identity is not null);
        var (user, code) = identity!.Value;
        var friend = new PIONetwork.PIOConnection(user, code, NetWork.Net.GetInst()!.CreateCoroutineManager(), new PIONetwork.ErrorCatcher(), 0, null);
        game.RunUntil(() => friend.GetState() == eNetworkState.CONNECTED);

        var profile = new PIODataObject();
        var deck = profile.GetDataObjOrCreate("prof_card_stack").GetDataObjOrCreate("stack_0").GetDataArrayOrCreate("cards");
        foreach (var card in game.Profile.pr_CardStack.GetCur()!.pr_Cards)
        {
            profile.GetDataObjOrCreate("prof_cards").GetDataObjOrCreate(CardEnumConvert.ToString(card)).Add("level", 1);
            deck.Add(CardEnumConvert.ToString(card));
        }
        var isStored = false;
        friend.CreateDataObject(Tables.Users, user, profile, false, _ => isStored = true);
        game.RunUntil(() => isStored);

        friend.CreateInfinityRoom($"search_{user}_1", RoomTypes.Search, new RoomSearchData(new Dictionary<string, string> { ["arena"] = "1" }), false, ePingPongPriority.LOW, search =>
        {
            search.ev_OnGotMessage += message =>
            {
                if (Search.Protocol.Deserialize(message, out _)?.To<Search.AnsMatch>() is { } match)
                    friend.CreateRoomOnce(match.pr_BattleRoomId, RoomTypes.Game, new RoomSearchData(), false, ePingPongPriority.HIGH, Enter);
            };
            search.Send(new Search.ReqSearch(game.Profile.pr_UserRating.pr_Value, 0, $"{user}_1").Serialize(1));
        });
        return friend;

        static void Enter(IRoom battle)
        {
            var isReady = false;
            Say(eClientGameMessageType.BATTLE_INIT);
            battle.ev_OnGotMessage += _ =>
            {
                if (!isReady)
                    Say(eClientGameMessageType.IS_LOADING_SUCCESS);
                isReady = true;
            };

            void Say(eClientGameMessageType type)
            {
                var message = new Msg<eClientGameDataKey>();
                message.Set(eClientGameDataKey.MESSAGE_TYPE, type);
                message.CreateNetMessage<eBattleInitKey>(eClientGameDataKey.BATTLE_INIT_PACKAGE);
                battle.Send(message);
            }
        }
    }

    static void Begin(StartedGame game)
    {
        Scenes.FindComponent<MainMenuBattleBtn>()!.OnClickBtn();
        game.RunUntil(() => StartedGame.Scene == "Game");
    }

    /// <summary>Simple moves, until one side has won or the time is over.</summary>
    static void Play(StartedGame game, double seconds = double.MaxValue)
    {
        var wait = 0.0;
        var stop = Clock.Time + seconds;
        for (var end = Clock.Time + 600; BattleFinalRewardSession.Inst.Get() is null && Clock.Time < stop;)
        {
            Expect.True(Clock.Time < end, "the battle stands still");
            game.Run(1, FRAME);
            if (Scenes.FindComponent<GameplayMediatorClient>() is not { } mediator || !mediator.m_Hud.m_SwipeController.pr_IsEnabled
                || !mediator.IsCanMakeTurn() || (wait += FRAME) < 1 || mediator.GetPossibleMoves() is not { Length: > 0 } moves)
                continue;
            wait = 0;
            var move = moves.OrderBy(m => m.m_MoveResult == eMovingCardPotentialResult.ENEMY_CARD ? 0 : 1).First();
            mediator.MakeForcedPlayerMove(new(move.m_Pos.m_X, move.m_Pos.m_Y), move.m_Dir);
        }
    }
}
