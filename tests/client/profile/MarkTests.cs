namespace Quillmark.Tests.Client.Profiles;

/// <summary>Tests of the parts of the player's profile that remember what has already happened.</summary>
public sealed class MarkTests : IDisposable
{
    readonly ProfileWorld m_World = new();

    public void Dispose() => m_World.Dispose();

    [Theory]
    [InlineData(9000, true, 1, 3600)]
    [InlineData(4200, true, 0, 3600)]
    [InlineData(3000, false, 4, -3000)]
    public void AnalyticsTellWhetherWonSkullsCouldFillSkullChest(int passed, bool isFull, int left, int stampFromNow)
    {
        var analitics = m_World.Load().pr_Analitics;
        Expect.False(analitics.IsPossibleGetChestByTheorySculls(50));
        analitics.TrySetActiveChestTimer();
        var stored = m_World.Part("prof_analitics");
        stored.Add("king_chest_sculls", 4);
        m_World.Skip(passed);
        Expect.Equal(isFull, analitics.IsPossibleGetChestByTheorySculls(7));
        Expect.Equal((left, stampFromNow), (stored.Get("king_chest_sculls", 0), (int)(stored.ForcedGetDateTime("king_chest_time_stamp") - m_World.pr_TimeStamp).TotalSeconds));
    }

    [Fact]
    public void AnalyticsCountEachAvailableFreeChestOnce()
    {
        var analitics = m_World.Load().pr_Analitics;
        analitics.ResetChestTimer();
        m_World.Skip(9000);
        Expect.Equal((2, -2), (analitics.GetTheoryFreeChestPossibleGetAndMarkThis(), analitics.GetTheoryFreeChestPossibleGetAndMarkThis()));
    }

    [Fact]
    public void AnalyticsEstimateNoChestsIfConfiguredChestIntervalIsZero()
    {
        var analitics = m_World.Load().pr_Analitics;
        analitics.ResetChestTimer();
        m_World.Skip(9000);
        m_World.pr_ChestFreeOpenTicks = m_World.pr_ChestKingCrownTicksTimerInterval = 0;
        for (var i = 0; i < 2; i++)
            Expect.Equal((0, false), (analitics.GetTheoryFreeChestPossibleGetAndMarkThis(), analitics.IsPossibleGetChestByTheorySculls(20)));
        Expect.Equal(2, m_World.Asserts.Count);
    }

    [Fact]
    public void AnalyticsCountOnlyBattlesOfLatestSession()
    {
        var analitics = m_World.Load().pr_Analitics;
        foreach (var session in (int[])[5, 5, 6])
            analitics.WriteBattleStart(session);
        Expect.Equal((0, 1), (analitics.GetBattleCountInLastSession(5), analitics.GetBattleCountInLastSession(6)));
    }

    [Fact]
    public void EachAnalyticsEventIsMarkedAsSentSeparately()
    {
        var analitics = m_World.Load().pr_Analitics;
        Func<bool>[] marks =
        [
            () => analitics.pr_IsSendRetention_AppsFlyyer_1, () => analitics.pr_IsSendRetention_AppsFlyyer_7,
            () => analitics.pr_IsSendTrueRetention_AppsFlyyer_1, () => analitics.pr_IsSendTrueRetention_AppsFlyyer_7, () => analitics.pr_IsSendTrueRetention_AppsFlyyer_30,
            () => analitics.pr_IsSendNewPlayer_AppsFlyyer, () => analitics.pr_IsSendSecondSession_AppsFlyyer, () => analitics.pr_IsSendBecomeDepositor_AppsFlyyer,
            () => analitics.pr_IsSendTrueRetention_DDNA_1, () => analitics.pr_IsSendTrueRetention_DDNA_7, () => analitics.pr_IsSendTrueRetention_DDNA_30,
            () => analitics.pr_IsSendNewPlayer_DDNA, () => analitics.pr_IsSendBecomeDepositor_DDNA,
        ];
        Action[] setters =
        [
            analitics.SetSendRetention_AppsFlyyer_1, analitics.SetSendRetention_AppsFlyyer_7,
            analitics.SetSendTrueRetention_AppsFlyyer_1, analitics.SetSendTrueRetention_AppsFlyyer_7, analitics.SetSendTrueRetention_AppsFlyyer_30,
            analitics.SetSendNewPlayer_AppsFlyyer, analitics.SetSendSecondSession_AppsFlyyer, analitics.SetSendBecomeDepositor_AppsFlyyer,
            analitics.SetSendTrueRetention_DDNA_1, analitics.SetSendTrueRetention_DDNA_7, analitics.SetSendTrueRetention_DDNA_30,
            analitics.SetSendNewPlayer_DDNA, analitics.SetSendBecomeDepositor_DDNA,
        ];
        for (var i = 0; i < marks.Length; i++)
        {
            setters[i]();
            Expect.Equal(i + 1, marks.Count(mark => mark()));
            Expect.True(marks[i]());
        }
    }

    [Fact]
    public void ProfileForgetsOldRecordedBattles()
    {
        var tv = m_World.Load().pr_TV;
        for (var hour = 9; hour < 12; hour++)
        {
            tv.MarkViewRecord("r" + hour, hour);
            tv.MarkShowedMyRecordOnTV("r" + hour);
            tv.WriteCupsForRecord("r" + hour, hour - 10);
        }
        tv.SyncViewRecords(10);
        tv.SyncShowedMyRecordOnTV(["r9"]);
        tv.SyncCupsForRecord(["r9", "r10"]);
        bool[] Each(Func<string, bool> test) => [test("r9"), test("r10"), test("r11")];
        Expect.Equal([false, false, true], Each(tv.IsViewRecord));
        Expect.Equal([true, false, false], Each(tv.IsShowedMyRecordOnTV));
        Expect.Equal([true, false, false], Each(id => tv.GetCupsForRecord(id) != 0));
    }

    [Fact]
    public void LastAnswerToRatingPromptIsKept()
    {
        var rate = m_World.Load().pr_Rate;
        Expect.Null(rate.pr_LastRateEvent);
        rate.WriteRateEvent(false, 0);
        rate.WriteRateEvent(true, 5);
        m_World.Skip(86399);
        Expect.Equal((2, 0), (rate.pr_TryCount, rate.pr_LastRateEvent!.pr_DaysFromEvent));
        m_World.Skip(1);
        Expect.Equal((1, true, 5), (rate.pr_LastRateEvent.pr_DaysFromEvent, rate.pr_LastRateEvent.pr_IsSuccess, rate.pr_LastRateEvent.pr_RateValue));
    }

    [Fact]
    public void NewHolidayEventStartsWithoutEarlierProgress()
    {
        var holidays = m_World.Load().pr_HolidayEvents;
        Expect.Null(holidays.pr_Current);
        var christmas = holidays.CreateAndReplaceCurrent(eHolidayEvents.CHRISTMAS, ProfileWorld.START)!.To<IProfChristmasEvent>()!;
        christmas.pr_ItemsCount += 5;
        christmas.MarkStageAsComplete(2);
        christmas.MarkComplete();
        christmas = m_World.Load().pr_HolidayEvents.pr_Current!.To<IProfChristmasEvent>()!;
        Expect.Equal((5, false, true, true, ProfileWorld.START), (christmas.pr_ItemsCount, christmas.IsStageComplete(1), christmas.IsStageComplete(2), christmas.pr_IsComplete, christmas.pr_DTCreate));

        var newYear = holidays.CreateAndReplaceCurrent(eHolidayEvents.NEW_YEAR, ProfileWorld.START)!.To<IProfNewYearEvent>()!;
        Expect.Equal((0, false, false), (newYear.pr_ItemsCount, newYear.IsStageComplete(2), newYear.pr_IsComplete));
        Expect.Null(newYear.To<IProfChristmasEvent>());

        var stones = holidays.CreateAndReplaceCurrent(eHolidayEvents.MAGIC_STONES, ProfileWorld.START)!.To<IProfMagicStonesEvent>()!;
        foreach (var stone in (eMagicStones[])[eMagicStones.RED, eMagicStones.BLUE, eMagicStones.RED])
            stones.Inc(stone);
        Expect.Equal((2, 0, 1), (stones.GetStoneCount(eMagicStones.RED), stones.GetStoneCount(eMagicStones.ORANGE), stones.GetStoneCount(eMagicStones.BLUE)));
        Expect.Empty(m_World.Asserts);
        Expect.Null(holidays.CreateAndReplaceCurrent(eHolidayEvents.EMPTY, ProfileWorld.START));
        Expect.Single(m_World.Asserts);
    }
}
