using JXAnalitics;
using Quillmark.Tests.Client.ClanLife;
using Quillmark.Tests.Client.Starting;
using static MainMenuHorizontalScroll;

namespace Quillmark.Tests.Client.Analytics;

/// <summary>Tests of the analytics events about what the player does in the game.</summary>
public sealed class UsageAnalyticsTests : IDisposable
{
    readonly RecordedService m_Service = new(" Level=1 Arena=1");
    readonly StartedGame m_Game = new();

    public UsageAnalyticsTests() => m_Game.RunTo("MainMenu");

    public void Dispose()
    {
        m_Game.Dispose();
        m_Service.Dispose();
    }

    static T Find<T>() where T : class => Scenes.FindComponent<T>()!;

    /// <summary>Closes all windows and chests, and runs the game until the input is no longer locked.</summary>
    void CloseAllWindows()
    {
        m_Game.Run(30);
        m_Game.RunUntil(static () =>
        {
            Scenes.FindComponent<OpenChestScene>()?.OnTap();
            if (InputLock.IsGuiEnabled())
                WindowManager.Inst!.pr_SelfTransform.GetBelow<Window>()?.CloseWindow();
            return !WindowManager.Inst!.IsBusy() && InputLock.Describe().Count == 0;
        });
    }

    [Fact]
    public void OpenedScreensAreReportedToAnalyticsOnce()
    {
        CloseAllWindows();
        m_Service.Take();
        m_Game.Profile.pr_Currency.pr_Gold.Inc(10_000, eGoldTarget.INC_BATTLE, null);
        m_Game.Profile.pr_Currency.pr_Crystal.Inc(10_000, eCrystalTarget.INC_BUY_SHOP, null);
        void Go(eMainMenuItem page) => Find<HorizontalScreen>().ScrollTo((int)page);
        (Action Do, string[] Expected)[] uses =
        [
            (static () => ScrollToBankCrystals_(eScrollSource.HEADER), ["Shop open Source=header"]),
            (static () => ScrollToBankCoins_(eScrollSource.POPUP), []),
            (static () => Find<MMShop_GoldItem>().OnBtnClick(), ["Product select Section=gold Item=gold"]),
            (() => Go(eMainMenuItem.DECK), ["Tiles open"]),
            (() => Go(eMainMenuItem.BATTLE), []),
            (() => Go(eMainMenuItem.BANK), ["Shop open Source=swipe"]),
            (() => Go(eMainMenuItem.SOCIAL), ["Social open"]),
            (() => Go(eMainMenuItem.TOURNAMENTS), ["Tournament open"]),
            (TopsWindow.Create, ["Leaderboard open"]),
            (TreasuresWindow.CreateWindow, ["Treasures open"]),
            (SettingsWindow.CreateWindow, ["Settings open"]),
            (static () => TVQuillerWindow.CreateWindow(-1, ""), ["Quiller TV open"]),
            (static () => ActivityLogWindow.CreateWindow(), ["Activity log open"]),
            (static () => ChangeCharacterWindow.CreateWindow(false, null), ["Change character tap"]),
        ];
        foreach (var (use, expected) in uses)
        {
            use();
            CloseAllWindows();
            Expect.Equal(expected, m_Service.Take());
        }
    }

    [Fact]
    public void AnalyticsReportAPurchaseFromTapToDelivery()
    {
        ScrollToBankCrystals_(eScrollSource.HEADER);
        CloseAllWindows();
        m_Service.Take();
        var id = Find<MMShop_GemsItem>().pr_Id;
        NewPlayerAnalyticsTests.BuyGems(m_Game, static () => Find<MMShop_GemsItem>().OnBtnClick());
        Expect.Equal([$"Product select Section=gems Item={id}", $"Product purchase tap Section=gems Item={id}", $"Product purchase Section=offers Item={id}"], m_Service.Take());
    }

    [Fact]
    public void AnalyticsDistinguishFriendlyBattlesFromOthers()
    {
        foreach (var (kind, expected) in new[]
        {
            (eAnaliticOpponentType.BOT, "Battle "), (eAnaliticOpponentType.FRIEND, "Friendly battle Source=friends "), (eAnaliticOpponentType.CLAN_BATTLE, "Friendly battle Source=clan "),
        })
        {
            m_Service.Take();
            NewPlayerAnalyticsTests.LoseBattle(m_Game, () => BattleAnalyzer.Inst.BattleStart("room", kind));
            var events = m_Service.Take();
            Expect.Equal(("Battle tap", 2), (events[0], events.Length));
            Expect.StartsWith(expected + "Outcome=defeat Mana_used=0 Moves=0 Skipped moves=0 Time=", events[1]);
        }
    }

    [Fact]
    public void AnalyticsDistinguishBeingKickedFromLeavingAClan()
    {
        m_Service.Take();
        foreach (var (isKicked, expected) in new[] { (true, "Kick off from clan"), (false, "Leave clan") })
        {
            ClanMate chief = new(m_Game, expected);
            ClansManager.Inst.JoinClan(chief.CreateClan("Oakshield", Clans.eClanType.OPEN), "", "", null);
            m_Game.RunUntil(static () => MyClan is not null);
            chief.Sync();
            if (isKicked)
                chief.Clan.KickUser(m_Game.Profile.pr_UserId, _ => MyClan!.SendMessage("What?", null));
            else
                ClansManager.Inst.LeaveClan(null);
            m_Game.RunUntil(static () => MyClan is null);
            Expect.Equal(["Join clan", expected], m_Service.Take());
        }
    }
}
