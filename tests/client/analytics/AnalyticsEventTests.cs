using JXAnalitics;
using NetWork;
using Quillmark.Tests.Client.Profiles;
using static ProfEvents.BattleComplateEvent;

namespace Quillmark.Tests.Client.Analytics;

public sealed class AnalyticsEventTests : IDisposable
{
    /// <summary>Records events as text. Each group of parameters that many events have in common is replaced by one word.</summary>
    sealed class Recorder(List<string> events) : JX_Analitics.IConcreteAnalitic
    {
        static readonly (string Parameters, string Word)[] s_Groups =
        [
            ("arena=2 arena_max=3 user_level=4 test=False user_id=me public_id=ME rating=500 days_in_game=2 weeks_in_game=1", "PROFILE"),
            ("arena=2 arena_max=3 user_level=4 test=False user_id=me public_id=ME rating=500", "SHORT"),
            ("user_id=me public_id=ME test=False", "PLAYER"),
            ("test=False user_id=me public_id=ME", "IDENTITY"),
            ("time_in_game_sec=90000 time_in_game_range=ABOUT_2_DAY_IN_GAME", "TIME"),
        ];

        public eJXAnaliticSystem pr_System => eJXAnaliticSystem.DELTA_DNA;

        public void LogEvent(string evId, JX_AnaliticParam[] paramsArray)
        {
            var text = string.Join(" ", paramsArray.Select(static p => $"{p.pr_Key.Replace("qm_", "")}={p.pr_ValueString}"));
            events.Add(evId + " " + s_Groups.Aggregate(text, static (line, group) => line.Replace(group.Parameters, group.Word)));
        }

        public void LogError(eJXAnaliticsErrorSeverity severity, string message) => events.Add($"{severity}: {message}");
        public void LogTutorialStep(eAnaliticTutorialSteps tutorialStep) => events.Add($"step {tutorialStep}");
        public void LevelUp(int newLevel) => events.Add($"level {newLevel}");
        public void LogBattleEnd(int arena, bool isWin) => events.Add($"battle end {arena} {isWin}");
        public void GoldTargetChange(int value, eGoldTarget target, bool isInc, IReadOnlyDictionary<string, string>? additionalParams) => events.Add($"gold {value} {target} {isInc}");
    }

    static readonly IQM_Config s_Config = new ConfFolder(Path.Combine(Folders.Content, "config")).LoadAll();

    readonly HeadlessHost m_Engine = new();
    readonly ProfileWorld m_World = new();
    readonly IJX_Analitics m_OldAnalytics = JX_Analitics.Inst;
    readonly List<string> m_Events = [];
    readonly IProfileWrite m_Profile;
    readonly IJX_AnaliticsWriter m_Writer;

    public AnalyticsEventTests()
    {
        JX_Analitics.Inst = new JX_Analitics(new Recorder(m_Events));
        JX_Analitics.Inst.Init("me", "ME", null);
        m_World.Stored.Add("user_id", "me");
        m_World.Stored.Add("public_id", "ME");
        m_World.Stored.Add("time_marker_start_game", ProfileWorld.START.AddSeconds(-90000));
        m_Profile = m_World.Load();
        (m_Profile.pr_User.pr_UserArena.pr_Value, m_Profile.pr_User.pr_UserArenaMax.pr_Value, m_Profile.pr_User.pr_UserLevel.pr_Value) = (2, 3, 4);
        m_Profile.pr_UserRating.pr_Value = 500;
        m_Writer = new JX_AnaliticsWriter();
    }

    public void Dispose()
    {
        JX_Analitics.Inst = m_OldAnalytics;
        m_World.Dispose();
        m_Engine.Dispose();
    }

    void Start()
    {
        m_Writer.InitOrReinit(m_Profile, s_Config);
        m_Events.Clear();
    }

    /// <summary>Makes each call, and checks the events that it causes.</summary>
    void Check(params (Action Call, string[] Events)[] cases)
    {
        foreach (var (call, expected) in cases)
        {
            m_Events.Clear();
            call();
            Expect.Equal(expected, m_Events);
        }
    }

    [Fact]
    public void OnlyErrorsAreReportedBeforeProfileLoads()
    {
        m_Writer.OpenChest(eChest.IRON, eOpeningChestType.FREE);
        m_Writer.WriteTutorialStage(eAnaliticTutorialSteps.TUT1_BATTLE_1);
        m_Writer.WriteConnectionError("no line");
        Log.Error("no line");
        Log.Error("no ink");
        Log.Error("no ink");
        Log.Warning("little ink");
        var device = PIONetwork.NetConfig.UDID;
        Expect.Equal(
        [
            $"qmErrorNonConnection udid={device} error_type=CONNECTION_ERROR error_message=no line error_stacktrace=#",
            $"qmErrorNonConnection udid={device} error_type=VORLA_ERROR error_message=no ink error_stacktrace=#",
        ], m_Events);
        m_Events.Clear();
        m_Writer.InitOrReinit(m_Profile, s_Config);
        Expect.Equal(
        [
            "qmError PLAYER error_type=CONNECTION_ERROR error_message=no line error_stacktrace=#",
            "ERROR: no line",
            "ERROR: no ink",
            "qmError PLAYER error_type=VORLA_ERROR error_message=no ink error_stacktrace=#",
            "qmBattleCountPerSession IDENTITY battle_count_per_session=0 last_session=0",
            "qmGameLoading PROFILE total_gold=100 total_crystal=20",
        ], m_Events);
    }

    [Fact]
    public void ChestCardAndShopEventsHaveExpectedParameters()
    {
        Start();
        m_Profile.pr_Card.AddCard(eCard.MAGE).SetLevel(5);
        Check(
            (() => m_Writer.OpenChest(eChest.IRON, eOpeningChestType.BY_WAITING), ["qmOpenChest PLAYER arena=2 user_level=4 chest_name=IRON opening_chest_type=BY_WAITING"]),
            (() => m_Writer.OpenChest(eChest.WOODEN, eOpeningChestType.FREE),
                ["qmOpenChest PLAYER arena=2 user_level=4 chest_name=WOODEN opening_chest_type=FREE", "qmOpenFreeChest PROFILE"]),
            (() => m_Writer.OpenChest(eChest.KING, eOpeningChestType.DEAD_MEN),
                ["qmOpenChest PLAYER arena=2 user_level=4 chest_name=KING opening_chest_type=DEAD_MEN", "qmOpenKillerChest PROFILE"]),
            (() => m_Writer.ReceiveChest(eChest.KING, eAnaliticChestSource.DEAD_MANS_CHEST, 1),
                ["qmReceiveChest PLAYER arena=2 user_level=4 chest_name=KING chest_count=1 chest_receive_source=DEAD_MANS_CHEST"]),
            (() => m_Writer.FindNewTile(eCard.MAGE, eFindCardSource.SHOP), ["qmFindNewTile PLAYER tile_name=MAGE arena=2 user_level=4 find_card_source=SHOP"]),
            (() => m_Writer.TileUpgrade(eCard.MAGE, 70), ["qmTileUpgrade PLAYER tile_name=MAGE arena=2 user_level=4 tile_level=5 gold_count=70"]),
            (() => m_Writer.TileUpgrade(eCard.DWARF, 70), ["qmTileUpgrade PLAYER tile_name=DWARF arena=2 user_level=4 tile_level=0 gold_count=70"]),
            (() => m_Writer.BuyGoldInShop(50, 500, 1), ["qmBuyGoldInShop PLAYER arena=2 user_level=4 gems_count=50 gold_count=500 shop_gold_slot=1"]),
            (m_Writer.JoinFB, ["qmJoinFB PLAYER arena=2 user_level=4 TIME"]),
            (m_Writer.LogWatchRewardedVideo, ["qmLogWatchRewardedVideo SHORT"]));
        Expect.Equal(["JX_AnaliticsWriter.WriteTileLevel Not found card: DWARF"], m_World.Asserts);
    }

    [Fact]
    public void TutorialEventsHaveExpectedParameters()
    {
        Start();
        const string step = "tutorial_step=TUT1_BATTLE_1 tutorial_step_index=8";
        const string stage = "tutorial_stage=TUT1_BATTLE_1_GREETINGS tutorial_stage_index=1005";
        Check(
            (m_Writer.TutorialBuyGems, [$"qmTutorialBuyGems PLAYER {step}", "qmTutorialBuyGemsNew PLAYER tutorial_stage=# tutorial_stage_index=0"]),
            (() => m_Writer.WriteTutorialStage(eAnaliticTutorialSteps.TUT1_BATTLE_1_GREETINGS), ["step TUT1_BATTLE_1_GREETINGS", "qmTutorialNew PLAYER " + stage]),
            (() => m_Writer.TutorialUnlockChest(2),
                [$"qmTutorialUnlockChest PLAYER {step} tutorial_unlock_chest_index=2", $"qmTutorialUnlockChestNew PLAYER {stage} tutorial_unlock_chest_index=2"]),
            (() => m_Writer.TutorialOpenChest(eChest.TRAINING), ["qmTutorialOpenChest chest_name=TRAINING IDENTITY tutorial_battle_number=0"]),
            (() => m_Profile.pr_Tutorial.pr_State.pr_State = eTutorialState.COMPLETE, ["qmTutorial PLAYER tutorial_step=COMPLETE tutorial_step_index=30"]),
            (() => m_Writer.TutorialOpenChestNew(6), ["qmTutorialOpenChestNew IDENTITY tutorial_battle_number=8 open_chest_index=6"]),
            (() => m_Writer.TutorialComplete(600, 3),
                ["qmTutorialComplete IDENTITY user_tutorial_time_range=MIN_10_TO_15 user_tutorial_time_index=1 user_tutorial_time=600 tutorial_sessions_count=3"]));
    }

    [Fact]
    public void BattleStartEventsReportAllCards()
    {
        var costs = new int[4];
        for (var level = 1; level <= 3; level++)
        {
            var card = m_Profile.pr_Card.AddCard(new[] { eCard.DWARF, eCard.ARCHER, eCard.GOBLIN }[level - 1]);
            var upgrade = s_Config.pr_Card.GetCardUpgradeInfo(s_Config.pr_Card.GetCard(card.pr_CardType)!.pr_Rarity, level);
            card.SetLevel(level);
            card.SetCount(upgrade.pr_CardCount);
            costs[level] = upgrade.pr_GoldForUpgrade;
        }
        m_Profile.pr_Card.AddCard(eCard.MAGE);
        var deck = m_Profile.pr_CardStack.GetCur()!;
        deck.Add(eCard.GOBLIN);
        deck.Add(eCard.DWARF);
        m_Profile.pr_Currency.pr_Gold.Dec(100, eGoldTarget.DEC_BUY_CARDS, null);
        m_Profile.pr_Currency.pr_Gold.Inc(costs[1] + costs[2], eGoldTarget.INC_BATTLE, null);
        m_Profile.pr_ChestStack.GetSlot(0)!.SetClosedChest(eChest.IRON, 60, 1);
        m_Profile.pr_ChestStack.GetSlot(2)!.SetClosedChest(eChest.IRON, 60, 1);
        m_Profile.pr_ChestStack.GetSlot(2)!.StartOpen();
        Start();
        m_Writer.BattleStart(eAnaliticOpponentType.FRIEND);
        var purse = $"total_gold={costs[1] + costs[2]} total_crystal=20";
        Expect.Equal(
        [
            "qmBattleStart PLAYER arena=2 user_level=4 deck_index=0 chest_count_in_slots=2 opponent_type=FRIEND",
            "qmBattleStartTile PLAYER tile_name=GOBLIN arena=2 user_level=4 tile_level=3",
            "qmBattleStartTile PLAYER tile_name=DWARF arena=2 user_level=4 tile_level=1",
            "qmBattleStartOpeningChest PLAYER arena=2 user_level=4 chest_count_in_slots=2 is_opening_chest_state=True",
            $"qmDeskUpdateAnalize PROFILE {purse} not_updated_cards_analize=2 all_cards_analize=2 possible_update_analize=1",
            $"qmAllUpdateAnalize PROFILE {purse} not_updated_cards_analize=3 all_cards_analize=4 possible_update_analize=2",
            $"qmOtherUpdateAnalize PROFILE {purse} not_updated_cards_analize=1 all_cards_analize=2 possible_update_analize=1",
        ], m_Events.Take(7));
        Expect.Equal(["DWARF True", "ARCHER False", "GOBLIN True", "MAGE False"], m_Events.Skip(7).Select(static t => $"{t.Split('=', ' ')[2]} {t.Split('=')[^1]}"));
        m_Profile.pr_User.pr_UserArena.pr_Value = 3;
        m_Writer.BattleStart(eAnaliticOpponentType.BOT);
        Expect.StartsWith("qmBattleStartArenaExt arena=3 arena_max=3", m_Events[^1]);
    }

    [Fact]
    public void BattleEndEventsReportResult()
    {
        m_Profile.pr_Card.AddCard(eCard.MAGE);
        m_Profile.pr_CardStack.GetCur()!.Add(eCard.MAGE);
        Start();
        const string normal = "battle_result=DRAW arena=2 user_level=4 IDENTITY rating=500 battle_time_range=MIN_MORE_4 battle_time_index=7 battle_time=240 " +
            "battle_scull_result=U:3 - O:0 user_battle_turns=9 user_battle_penalty=1";
        Check(
            (() => m_Writer.BattleComplate(eBattleState.LOSING),
                ["qmBattleComplate PLAYER battle_result=LOSE arena=2 user_level=4", "qmBattleCompleteTiles PLAYER tile_name=MAGE battle_result=LOSE arena=2 user_level=4 tile_level=1"]),
            (() => m_Writer.BattleComplateNew(eBattleState.WIN, eAnaliticOpponentType.PLAYER, ""),
                ["qmBattleComplateNew battle_result=WIN arena=2 user_level=4 IDENTITY opponent_type=PLAYER bot_type=#"]),
            (() => m_Writer.TutorialBattleComplete(eBattleState.WIN, 8, 1, 9, 0, 60),
                ["qmTutorialBattleComplete battle_result=WIN IDENTITY battle_time_range=MIN_1_TO_1_5 battle_time_index=1 battle_time=60 tutorial_battle_number=0 " +
                    "battle_scull_result=U:8 - O:1 user_battle_turns=9 user_battle_penalty=0"]),
            (() => m_Writer.NormalBattleComplete(eBattleState.DEAD_HEAT, 3, 0, 9, 1, 240),
                ["qmNormalBattleComplete " + normal, $"qmNormalBattleCompleteVer2 {normal} true_battle_index=0"]),
            (() => m_Writer.WriteBattleUseNextButton(2),
                ["qmBattleUseNextButton arena=2 arena_max=3 user_level=4 IDENTITY days_in_game=2 weeks_in_game=1 battle_use_next_button_count=2"]),
            (() => m_Writer.LogBattleEnd(3, true), ["battle end 3 True"]));
    }

    [Fact]
    public void QuestAndHolidayEventsHaveExpectedParameters()
    {
        Start();
        const string quest = "PROFILE quest_name=BIG_HUNT quest_id=17";
        Check(
            (() => m_Writer.WriteQuestStart(eQuest.Q_BIG_HUNT, 17),
                [$"qmQuestStart {quest}", $"qmQuestIdleDay {quest} quest_len_days=1", $"qmQuestIdleSession {quest} quest_len_sessions=1"]),
            (() => m_Writer.WriteQuestSkip(eQuest.Q_BIG_HUNT, 17, 2, 5), [$"qmQuestSkip {quest} quest_len_days=2 quest_len_sessions=5"]),
            (() => m_Writer.WriteChristmasObjAdd(3), ["qmChristmasObjAdd SHORT pumkin_count=3"]),
            (() => m_Writer.WriteRewardNewYearObj(1), ["qmRewardNewYearObj SHORT pumkin_reward_index=1"]),
            (() => m_Writer.WriteMagicStonesAdd(eMagicStones.BLUE, 4), ["qmMagicStonesAdd SHORT magic_stone_type=BLUE magic_stone_count=4"]));
    }

    [Fact]
    public void EachProfileChangeIsReportedToAnalyticsOnceEvenAfterRestart()
    {
        var old = m_World.Load();
        m_Writer.InitOrReinit(old, s_Config);
        m_Writer.InitOrReinit(m_Profile, s_Config);
        Start();
        old.pr_UserRating.pr_Value = 7;
        old.pr_UserRating.pr_Value = 500;
        Expect.Empty(m_Events);
        Check(
            (() => m_Profile.pr_Currency.pr_Gold.Inc(20, eGoldTarget.INC_BATTLE, null), ["gold 20 INC_BATTLE True", "qmGoldInc PROFILE delta_gold=20 total_gold=120 gold_target=INC_BATTLE"]),
            (() => m_Profile.pr_Currency.pr_Gold.Dec(150, eGoldTarget.DEC_CREATE_CLAN, null),
                ["gold 120 DEC_CREATE_CLAN False", "qmGoldDec PROFILE delta_gold=120 total_gold=0 gold_target=DEC_CREATE_CLAN"]),
            (() => m_Profile.pr_Currency.pr_Gold.Dec(1, eGoldTarget.DEC_CREATE_CLAN, null), []),
            (() => m_Profile.pr_Currency.pr_Crystal.Dec(5, eCrystalTarget.DEC_BUY_CHEST, null), ["qmCrystalDec PROFILE delta_crystal=5 total_crystal=15 crystal_target=DEC_BUY_CHEST"]),
            (() => m_Profile.pr_User.pr_UserArena.pr_Value = 2, []),
            (() => m_Profile.pr_User.pr_UserArena.pr_Value = 4, ["qmArenaChangeMax PLAYER TIME arena_max=4", "qmArenaChange PLAYER arena=4"]),
            (() => m_Profile.pr_User.pr_UserLevel.pr_Value = 7, ["level 7", "qmUserLevelChange PLAYER TIME user_level=7"]),
            (() => m_Profile.pr_UserRating.pr_Value = 530, ["qmTropheyChange PLAYER TIME arena=4 rating=530"]));
    }

    [Fact]
    public void ConnectionProblemsDuringBattleAreReportedToAnalytics()
    {
        Start();
        BattleAnalyzer.Inst.Clear();
        BattleAnalyzer.Inst.BattleStart("room", eAnaliticOpponentType.CLAN_BATTLE);
        BattleAnalyzer.Inst.ShowDisconnectIcon();
        m_Writer.WriteBattleAnalize(BattleAnalyzer.Inst);
        BattleAnalyzer.Inst.Clear();
        var battle = Expect.Single(m_Events);
        Expect.StartsWith("qmBattleAnalize arena=2 arena_max=3 user_level=4 IDENTITY days_in_game=2 weeks_in_game=1 rating=500 qmbt_battle_type=CLAN_BATTLE qmbt_is_battle_complete=False ", battle);
        Expect.Contains(" qmbt_disconnect_icon_show_count=1 ", battle);
        Expect.Contains(" qmbt_battle_id=room ", battle);
    }
}
