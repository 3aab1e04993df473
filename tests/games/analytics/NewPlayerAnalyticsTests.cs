using JXAnalitics;
using Quillmark.Tests.Client.Battles;
using Quillmark.Tests.Client.Starting;
using static JXAnalitics.eJXAnaliticSystem;

namespace Quillmark.Tests.Client.Analytics;

/// <summary>Tests of the analytics events that a new player's game sends, from its first start to the second day.</summary>
public sealed class NewPlayerAnalyticsTests : IDisposable
{
    /// <summary>Parameters whose values are compared too, because they distinguish different uses of the same event.</summary>
    static readonly HashSet<string> s_ComparedParameters =
    [
        "qm_battle_count_per_session", "qm_ab_test_marker", "qm_find_card_source", "qm_battle_result", "qm_opponent_type", "qm_chest_name", "qm_opening_chest_type",
        "qm_chest_receive_source", "qm_gold_target", "qm_crystal_target", "qm_tutorial_step", "qm_quest_len_days", "qm_quest_len_sessions", "qm_is_have_chest",
        "packageType", "product_name", "af_content_id", "Outcome", "Chest_id", "Offer_id", "Section", "type", "success",
    ];

    // Groups of events, in the order in which they are sent. Events without the name of a service are for DELTA_DNA.
    static readonly string[] s_Start = ["DEV_TO_DEV log", "DEV_TO_DEV version", "DEV_TO_DEV start", "FLURRY session", "FLURRY user", "version", "start"];
    static readonly string[] s_StartOfAttribution = ["APPS_FLYER user", "APPS_FLYER uninstall_tracking", "APPS_FLYER key", "APPS_FLYER app", "APPS_FLYER start"];
    static readonly string[] s_User = ["DEV_TO_DEV user", "DEV_TO_DEV user_property"];
    static readonly string[] s_Game = ["qmGameLoading", "DEV_TO_DEV App launch", "qmABTestMarker tutorial_a"];

    static readonly string[] s_WonTutorial = ["qmBattleComplateNew WIN TUTORIAL_BOT", "qmBattleComplate WIN", "qmBattleCompleteTiles WIN x6", "qmBattleUseNextButton", "qmTutorialBattleComplete WIN"];
    static readonly string[] s_ChestContents = ["qmGoldInc INC_BATTLE_CHEST", "qmCrystalInc INC_BATTLE_CHEST", "DEV_TO_DEV Tile got", "qmFindNewTile CHEST"];
    static readonly string[] s_NewQuest = ["qmQuestStart", "qmQuestIdleDay 1", "qmQuestIdleSession 1"];
    static readonly string[] s_OldQuest = ["qmQuestIdleDay 1", "qmQuestIdleSession 2"];

    readonly IJX_Analitics m_PreviousAnalytics = JX_Analitics.Inst;
    readonly IServiceRecorder m_PreviousRecorder = ServiceRecorder.Inst;
    readonly MemoryRecorder m_Recorder = new();

    /// <summary>Values of events that are compared separately, because the game sends them at varying moments between the other events.</summary>
    readonly List<object?> m_Stages = [], m_Steps = [], m_Loading = [], m_Drawn = [], m_Found = [];

    public NewPlayerAnalyticsTests() => ServiceRecorder.Inst = m_Recorder;

    public void Dispose() => (JX_Analitics.Inst, ServiceRecorder.Inst) = (m_PreviousAnalytics, m_PreviousRecorder);

    /// <summary>Compares the events since the last call, in their order. Several equal events in a row are written as one, with their count.</summary>
    void Check(params string[] expected) => Expect.Equal(string.Join("\n", expected), string.Join("\n", Count(Take())));

    List<string> Take()
    {
        List<string> lines = [], gameEvents = [], firebaseEvents = [];
        foreach (var call in m_Recorder.Calls)
        {
            if (call.Service == FIREBASE)
            {
                firebaseEvents.Add(call.Name);
                continue;
            }
            if (call.Service == DELTA_DNA && call.Name.StartsWith("qm", StringComparison.Ordinal) && call.Name != "qmBattleAnalize")
                gameEvents.Add(call.Name);
            var (separateList, key) = call.Name switch
            {
                "qmTutorialNew" => (m_Stages, "qm_tutorial_stage"),
                "tutorial" => (m_Steps, "step"),
                "loading" => (m_Loading, "stage"),
                "qmFPS" => (m_Drawn, "qm_scene"),
                "qmChristmasObjAdd" => (m_Found, "qm_pumkin_count"),
                _ => (null, ""),
            };
            if (separateList is not null)
                separateList.Add(call[key]);
            else
                lines.Add(string.Join(" ", [.. call.Service == DELTA_DNA ? (string[])[] : [$"{call.Service}"], call.Name, .. call.Parameters.Where(static p => s_ComparedParameters.Contains(p.Key)).Select(static p => $"{p.Value}")]));
        }
        m_Recorder.Calls.Clear();
        Expect.Equal(gameEvents, firebaseEvents);
        return lines;
    }

    static IEnumerable<string> Count(List<string> lines)
    {
        for (int i = 0, count; i < lines.Count; i += count)
        {
            count = lines.Skip(i).TakeWhile(line => line == lines[i]).Count();
            yield return count > 1 ? $"{lines[i]} x{count}" : lines[i];
        }
    }

    static IEnumerable<string> Repeat(int count, params string[] events) => Enumerable.Repeat(events, count).SelectMany(static lines => lines);

    static string[] Begin(string opponent, int deck, int collection) =>
    [
        $"qmBattleStart {opponent}", $"qmBattleStartTile x{deck}", "qmBattleStartOpeningChest", "qmDeskUpdateAnalize", "qmAllUpdateAnalize", "qmOtherUpdateAnalize",
        $"qmRealUseTile x{collection}", "qmBattleStartArenaExt",
    ];

    static string[] Reward(string chest, string state) => [$"qmReceiveChest {chest} BATTLE", "qmGoldInc INC_BATTLE", $"qmTutorial {state}"];
    static string[] TutorialBattle(string chest, string state) => [.. Begin("TUTORIAL_BOT", 6, 6), .. s_WonTutorial, "qmBattleAnalize", .. Reward(chest, state)];

    /// <summary>The events from the tap on the battle button until the player is back in the menu.</summary>
    /// <param name="reward">The battle's reward; null if the player has surrendered.</param>
    static string[] Battle(StartedGame game, IBattleFinalReward? reward, int rating)
    {
        var deck = game.Profile.pr_CardStack.GetCur()!.pr_Cards.Length;
        var (result, outcome) = reward switch { { pr_IsWin: true } => ("WIN", "victory"), null or { pr_IsLose: true } => ("LOSE", "defeat"), _ => ("DRAW", "draw") };
        var hasChest = reward?.pr_ChestState == BattleFinalReward.eChestRewardState.HAS_CHEST;
        return
        [
            "DEV_TO_DEV Battle tap", .. Begin("BOT", deck, game.Profile.pr_Card.pr_Cards.Length), "DEV_TO_DEV progression_start",
            $"qmBattleComplateNew {result} BOT", $"qmBattleComplate {result}", $"qmBattleCompleteTiles {result} x{deck}", "qmBattleUseNextButton",
            $"qmNormalBattleComplete {result}", $"qmNormalBattleCompleteVer2 {result}", $"DEV_TO_DEV progression_end {result == "WIN"}", $"DEV_TO_DEV Battle {outcome}",
            "qmBattleAnalize",
            .. LineIf(hasChest, $"qmReceiveChest {reward?.pr_Chest} BATTLE"), .. LineIf(reward?.pr_Gold > 0, "qmGoldInc INC_BATTLE"),
            .. LineIf(game.Profile.pr_UserRating.pr_Value != rating, "qmTropheyChange"), $"qmBattleRewardWithChest {hasChest}",
        ];
    }

    static string[] LineIf(bool condition, string line) => condition ? [line] : [];

    [Fact]
    public void AnalyticsEventsAreSentOnceAndInOrder()
    {
        JX_Analitics.Inst = new JX_Analitics();
        JX_AnaliticsWriter.Reset();
        using StartedGame game = new(isVeteran: false);
        PlayTutorial(game);
        Check(
        [
            .. s_Start, "newPlayerN", .. s_StartOfAttribution, "APPS_FLYER newPlayer", .. s_User, "qmBattleCountPerSession 0", .. s_Game,
            .. Repeat(6, "DEV_TO_DEV Tile got", "qmFindNewTile INIT"),
            .. s_WonTutorial, "qmTutorial TUT1_BATTLE_2", .. s_WonTutorial, .. Reward("TRAINING", "TUT1_OPEN_FIRST_CHEST"),

            "qmTutorial TUT1_OPEN_FIRST_CHEST2", "qmTutorialUnlockChest TUT1_OPEN_FIRST_CHEST2", "qmTutorialUnlockChestNew",
            "qmOpenChest TRAINING BY_WAITING", "qmStartOpeningChest TRAINING", "DEV_TO_DEV Battle chest open TRAINING", "qmGoldInc INC_BATTLE_CHEST",
            "qmTutorial TUT1_DUPGRADE_CARD", "qmTutorialOpenChest TRAINING", "qmTutorialOpenChestNew",

            "DEV_TO_DEV Tiles open", "DEV_TO_DEV Tiles upgrade tap", "gamecurrenciesPurchase tileUpgrade", "APPS_FLYER gamecurrenciesPurchase tileUpgrade",
            "DEV_TO_DEV in_game_purchase GOLD.DEC_UPGRADE_CARDS", "qmGoldDec DEC_UPGRADE_CARDS", "qmTutorial TUT1_BATTLE_3", "qmTileUpgrade", "DEV_TO_DEV Tiles upgrade",

            .. TutorialBattle("TRAINING", "TUT1_BATTLE_4"), .. TutorialBattle("TRAINING", "TUT1_BATTLE_5"), .. TutorialBattle("TRAINING", "TUT1_ENTER_PLAYER_NAME"),
            "DEV_TO_DEV Change character tap", "qmTutorial TUT1_BATTLE_6", .. TutorialBattle("GOLDEN", "TUT1_FINAL_CHEST"),

            "qmGoldInc INC_BATTLE_CHEST", "qmCrystalInc INC_BATTLE_CHEST", .. Repeat(5, "DEV_TO_DEV Tile got", "qmFindNewTile CHEST"),
            "qmArenaChangeMax", "qmArenaChange", "qmTutorial COMPLETE", "APPS_FLYER complete_tutorial", "qmTutorialComplete",
            .. Repeat(3, s_NewQuest),
        ]);
        Expect.Equal(Enum.GetValues<eAnaliticTutorialSteps>().Where(static s => s is < eAnaliticTutorialSteps.TUT2_BATTLE_1 or eAnaliticTutorialSteps.TUTORIAL_COMPLETE)
            .Select(static s => s.ToString()), m_Stages);
        Expect.Equal([-1, .. Enumerable.Range(1, 58), -2], m_Steps.Cast<int>());
        Expect.Equal(("START", "END", m_Loading.Count), (m_Loading[0], m_Loading[^1], m_Loading.Distinct().Count()));

        foreach (var quest in QuestsManager.Inst.pr_OpenQuests)
        {
            QuestsManager.Inst.IncQuestCounter(quest, QuestsManager.Inst.GetQuestMaxCount(quest));
            QuestsManager.Inst.CloseQuest(quest);
            Check("qmQuestComplete 1 1", "qmQuestTakeReward 1 1");
        }

        BuyGems(game, static () => PurchaseWorker.Inst!.TryToMakePurchase("quillmark.gems_1", null));
        Check("qmCrystalInc INC_BUY_SHOP", "qmBuyInShopGems", "FLURRY payment GEMS", "transaction PURCHASE", "firstTimePurchase quillmark.gems_1", "realmoneyPurchase quillmark.gems_1",
            "APPS_FLYER become_depositor", "APPS_FLYER firstTimePurchase", "APPS_FLYER af_revenue quillmark.gems_1", "APPS_FLYER realmoneyPurchase",
            "DEV_TO_DEV payment", "DEV_TO_DEV Product purchase offers");

        OpenChestForGems(game);
        Expect.Equal(
        [
            "DEV_TO_DEV Treasures open", "qmOpenChest TRAINING BY_GEMS", "qmOpenChestByGems TRAINING", "DEV_TO_DEV Battle chest open TRAINING",
            "gamecurrenciesPurchase chestUnlock", "APPS_FLYER gamecurrenciesPurchase chestUnlock", "DEV_TO_DEV in_game_purchase GEMS.DEC_AXELERATE_CHEST",
            "qmCrystalDec DEC_AXELERATE_CHEST", "qmTutorialOpenChestNew",
        ], Take().Where(static line => !s_ChestContents.Contains(line)));

        var wins = 0;
        for (var battle = 0; battle < 10; battle++)
        {
            var rating = game.Profile.pr_UserRating.pr_Value;
            if (wins == 0)
            {
                var reward = PlayBattle(game);
                wins += reward.pr_IsWin ? 1 : 0;
                Check(Battle(game, reward, rating));
                Expect.Equal(Enumerable.Range(1, m_Found.Count), m_Found.Cast<int>());
            }
            else
            {
                LoseBattle(game);
                Check(Battle(game, null, rating));
            }
        }
        Expect.Equal(["Game", "MainMenu"], m_Drawn);

        game.Profile.pr_Currency.pr_Gold.Inc(GameConfig.pr_Clans.pr_GoldCountForCreate, eGoldTarget.INC_QUESTS, null);
        var isFounded = false;
        ClansManager.Inst.CreateClan(new() { clanName = "Oakshield", icon = new(3), description = "", clanType = Clans.eClanType.OPEN, location = "--" }, () => isFounded = true);
        game.RunUntil(() => isFounded);
        Check("qmGoldInc INC_QUESTS", "gamecurrenciesPurchase createClan", "APPS_FLYER gamecurrenciesPurchase createClan", "DEV_TO_DEV in_game_purchase GOLD.DEC_CREATE_CLAN",
            "qmGoldDec DEC_CREATE_CLAN", "DEV_TO_DEV Join clan");

        // The game restarts in the same process, with a new object for the profile.
        ConcreteLoading.ReloadGame();
        game.RunUntil(static () => StartedGame.Scene != "MainMenu");
        game.RunTo("MainMenu");
        game.Profile.pr_Currency.pr_Gold.Dec(1, eGoldTarget.DEC_BUY_CARDS, null);
        Check(["qmBattleCountPerSession 10", .. s_Game, "gamecurrenciesPurchase tilePurchase", "APPS_FLYER gamecurrenciesPurchase tilePurchase",
            "DEV_TO_DEV in_game_purchase GOLD.DEC_BUY_CARDS", "qmGoldDec DEC_BUY_CARDS"]);

        Restart(game, TimeSpan.FromDays(1));
        Check(
        [
            .. s_Start, "day1Retention", .. s_StartOfAttribution, "APPS_FLYER retention_1", "APPS_FLYER second_sessions_on_install", "APPS_FLYER day1Retention", .. s_User,
            "qmReceiveChest WOODEN FREE_CHEST", "qmBattleCountPerSession 0", .. s_Game, .. Repeat(3, s_NewQuest),
        ]);
        Restart(game);
        Check([.. s_Start, .. s_StartOfAttribution, .. s_User, "qmBattleCountPerSession 0", .. s_Game, .. Repeat(3, s_OldQuest)]);
        Expect.Empty(game.Asserts);
    }

    /// <summary>Restarts the game like a new process, with new analytics services.</summary>
    static void Restart(StartedGame game, TimeSpan away = default)
    {
        game.KillAndRestart(away);
        JX_Analitics.Inst = new JX_Analitics();
        game.RunTo("MainMenu");
    }

    static void OpenChestForGems(StartedGame game)
    {
        TreasuresWindow.CreateWindow();
        game.Run(60);
        Scenes.FindComponent<BattleChests>()!.OnSlotClick(0);
        game.Run(60);
        Scenes.FindComponent<ChestDescriptionWindow>()!.OnOpenProcAnotherClick();
        game.Run(60);
        game.RunUntil(static () =>
        {
            Scenes.FindComponent<OpenChestScene>()?.OnTap();
            return Scenes.FindComponent<OpenChestScene>() is null;
        });
        Scenes.FindComponent<TreasuresWindow>()!.Get<Window>()!.CloseWindow();
        game.RunUntil(static () => !WindowManager.Inst!.IsBusy() && InputLock.IsGuiEnabled());
    }

    static IBattleFinalReward PlayBattle(StartedGame game)
    {
        MenuToBattleTests.StartBattle(game);
        MenuToBattleTests.PlayBattle(game);
        var reward = BattleFinalRewardSession.Inst.Get()!;
        CloseResult(game);
        return reward;
    }

    static void PlayTutorial(StartedGame game)
    {
        var log = "";
        new SceneObject("Robot").Add<TutorialRoboTest>(t => t.m_Results = text => log += text).Object.KeepAlive();
        while (!log.Contains("COMPLETE!"))
        {
            game.Run(60);
            Expect.True(Clock.Time < 1800, log);
        }
        // The first offer of the shop appears as soon as no window is open in the menu.
        game.RunUntil(() => game.Profile.pr_Shop.pr_BattlePacks.pr_ActiveBattlePack is not null);
        game.Run(60);
        game.RunTo("MainMenu");
    }

    internal static void BuyGems(StartedGame game, Action buy)
    {
        var gems = game.Profile.pr_Currency.pr_Crystal.pr_Value;
        buy();
        game.RunUntil(static () => StoreDialog.Inst is not null);
        game.Run(20);
        game.Engine.Tap(StoreDialog.Inst!.m_Buttons.Find("Yes")!);
        game.RunUntil(() => game.Profile.pr_Currency.pr_Crystal.pr_Value > gems && !WindowManager.Inst!.IsBusy() && InputLock.IsGuiEnabled());
    }

    internal static void LoseBattle(StartedGame game, Action? onTurn = null)
    {
        Scenes.FindComponent<MainMenuBattleBtn>()!.OnClickBtn();
        game.RunUntil(static () => Scenes.FindComponent<GameplayMediatorClient>()?.IsCanMakeTurn() == true, 60);
        onTurn?.Invoke();
        Scenes.FindComponent<GameplayMediatorClient>()!.SendSurrender();
        CloseResult(game);
    }

    static void CloseResult(StartedGame game)
    {
        MenuToBattleTests.CloseResult(game);
        game.RunTo("MainMenu");
        game.Run(10);
    }
}
