using Game;
using JXAnalitics;
using Prof;
using ProfConfig;
using Quillmark.Engine;
using Quillmark.Tests.Client.Starting;

namespace Quillmark.Tests.Client.Analytics;

/// <summary>What analytics hear of a new player, from his first start to his second day.</summary>
public sealed class PlayerLifeTests : IDisposable
{
    /// <summary>One line for each event, or for a deck's or a collection's worth of them.</summary>
    sealed class Recorder(List<string> told, List<string> stages, List<string> drawn) : JX_Analitics.IConcreteAnalitic
    {
        public eJXAnaliticSystem pr_System => eJXAnaliticSystem.DELTA_DNA;

        public void LogEvent(string evId, JX_AnaliticParam[] paramsArray)
        {
            if (evId == "qmTutorialNew")
                stages.Add(paramsArray[3].pr_ValueString);
            else if (evId == "qmFPS")
                drawn.Add(paramsArray[2].pr_ValueString);
            else if (told.LastOrDefault() != evId || !evId.Contains("Tile"))
                told.Add(evId);
            if (evId == "qmBattleCountPerSession")
                told.Add(paramsArray[3].pr_ValueString);
        }

        public void LogBuyGems(IJX_PurchaseBase purchase, IGemsSlot slot) => told.Add("buy gems");
        public void LogBattleStart(int arena) => told.Add("battle start");
        public void LogBattleEnd(int arena, bool isWin) => told.Add("battle end");
    }

    static readonly string[] s_Start =
    [
        "qmBattleStart", "qmBattleStartTile", "qmBattleStartOpeningChest", "qmDeskUpdateAnalize", "qmAllUpdateAnalize", "qmOtherUpdateAnalize",
        "qmRealUseTile", "qmBattleStartArenaExt",
    ];

    static readonly string[] s_End = ["qmBattleComplateNew", "qmBattleComplate", "qmBattleCompleteTiles", "qmBattleUseNextButton"];
    static readonly string[] s_TutorialEnd = [.. s_End, "qmTutorialBattleComplete"];
    static readonly string[] s_TutorialReward = ["qmReceiveChest", "qmGoldInc", "qmTutorial"];
    static readonly string[] s_TutorialBattle = [.. s_Start, .. s_TutorialEnd, "qmBattleAnalize", .. s_TutorialReward];
    static readonly string[] s_LostBattle =
        [.. s_Start, "battle start", .. s_End, "qmNormalBattleComplete", "qmNormalBattleCompleteVer2", "battle end", "qmBattleAnalize", "qmBattleRewardWithChest"];

    static readonly string[] s_NewQuest = ["qmQuestStart", "qmQuestIdleDay", "qmQuestIdleSession"];
    static readonly string[] s_OldQuest = ["qmQuestIdleDay", "qmQuestIdleSession"];

    readonly IJX_Analitics m_Usual = JX_Analitics.Inst;
    readonly List<string> m_Told = [];
    readonly List<string> m_Stages = [];

    /// <summary>The scenes whose speed was told.</summary>
    readonly List<string> m_Drawn = [];

    public PlayerLifeTests() => JX_Analitics.Inst = new JX_Analitics(new Recorder(m_Told, m_Stages, m_Drawn));

    public void Dispose() => JX_Analitics.Inst = m_Usual;

    void Check(params string[] told)
    {
        Expect.Equal(string.Join("\n", told), string.Join("\n", m_Told));
        m_Told.Clear();
    }

    [Fact]
    public void EverythingIsToldOnceAndInItsOrder()
    {
        using StartedGame game = new(isVeteran: false);
        PlayTutorial(game);
        Check(
        [
            "qmBattleCountPerSession", "0", "qmGameLoading", "qmABTestMarker", "qmFindNewTile",
            .. s_TutorialEnd, "qmTutorial", .. s_TutorialEnd, .. s_TutorialReward,
            "qmTutorial", "qmTutorialUnlockChest", "qmTutorialUnlockChestNew", "qmOpenChest", "qmStartOpeningChest", "qmGoldInc", "qmTutorial", "qmTutorialOpenChest", "qmTutorialOpenChestNew",
            "qmGoldDec", "qmTutorial", "qmTileUpgrade",
            .. s_TutorialBattle, .. s_TutorialBattle, .. s_TutorialBattle, "qmTutorial", .. s_TutorialBattle,
            "qmGoldInc", "qmCrystalInc", "qmFindNewTile", "qmArenaChangeMax", "qmArenaChange", "qmTutorial", "qmTutorialComplete",
            .. s_NewQuest, .. s_NewQuest, .. s_NewQuest,
        ]);
        Expect.Equal(Enum.GetValues<eAnaliticTutorialSteps>().Where(static s => s is < eAnaliticTutorialSteps.TUT2_BATTLE_1 or eAnaliticTutorialSteps.TUTORIAL_COMPLETE)
            .Select(static s => s.ToString()), m_Stages);

        foreach (var quest in QuestsManager.Inst.pr_OpenQuests)
        {
            QuestsManager.Inst.IncQuestCounter(quest, QuestsManager.Inst.GetQuestMaxCount(quest));
            QuestsManager.Inst.CloseQuest(quest);
            Check("qmQuestComplete", "qmQuestTakeReward");
        }

        BuyGems(game, static () => PurchaseWorker.Inst!.TryToMakePurchase("quillmark.gems_1", null));
        Check("qmCrystalInc", "qmBuyInShopGems", "buy gems");
        for (var battle = 0; battle < 10; battle++)
        {
            LoseBattle(game);
            Check(s_LostBattle);
        }
        Expect.Equal(["Game", "MainMenu"], m_Drawn);

        game.Profile.pr_Currency.pr_Gold.Inc(ProfileConfigManager.Inst!.pr_Conf!.pr_Clans.pr_GoldCountForCreate, eGoldTarget.INC_QUESTS, null);
        var isFounded = false;
        ClansManager.Inst.CreateClan(new() { clanName = "Oakshield", icon = new(3), description = "", clanType = Clans.eClanType.OPEN, location = "--" }, () => isFounded = true);
        game.RunUntil(() => isFounded);
        Check("qmGoldInc", "qmGoldDec");

        game.Kill(TimeSpan.FromDays(1));
        game.RunTo("MainMenu");
        Check(["qmReceiveChest", "qmBattleCountPerSession", "10", "qmGameLoading", "qmABTestMarker", .. s_NewQuest, .. s_NewQuest, .. s_NewQuest]);
        game.Kill();
        game.RunTo("MainMenu");
        Check(["qmBattleCountPerSession", "0", "qmGameLoading", "qmABTestMarker", .. s_OldQuest, .. s_OldQuest, .. s_OldQuest]);
        Expect.Empty(game.Asserts);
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
        game.RunUntil(static () =>
        {
            if (Scenes.FindComponent<FinalFightWindow>()?.Object.FindBelow("Close") is { } close)
                Pointer.Click(close);
            return StartedGame.Scene == "MainMenu";
        }, 60);
        game.RunTo("MainMenu");
        game.Run(10);
    }
}
