namespace Prof;

public interface IProfilerAnaliticsRead;

/// <summary>What only analytics need to remember of a player.</summary>
public interface IProfilerAnaliticsWrite : IProfilerAnaliticsRead
{
    void TrySetActiveChestTimer();
    void ResetChestTimer();

    /// <summary>Adds the skulls of a won battle; true when they would have filled a king chest.</summary>
    bool IsPossibleGetChestByTheorySculls(int sculls);

    /// <summary>How many free chests the player could have taken since the last call.</summary>
    int GetTheoryFreeChestPossibleGetAndMarkThis();

    int pr_LastTutorialStageIndex { get; set; }

    bool pr_IsSendRetention_AppsFlyyer_1 { get; }
    void SetSendRetention_AppsFlyyer_1();
    bool pr_IsSendRetention_AppsFlyyer_7 { get; }
    void SetSendRetention_AppsFlyyer_7();
    bool pr_IsSendTrueRetention_AppsFlyyer_1 { get; }
    void SetSendTrueRetention_AppsFlyyer_1();
    bool pr_IsSendTrueRetention_AppsFlyyer_7 { get; }
    void SetSendTrueRetention_AppsFlyyer_7();
    bool pr_IsSendTrueRetention_AppsFlyyer_30 { get; }
    void SetSendTrueRetention_AppsFlyyer_30();
    bool pr_IsSendNewPlayer_AppsFlyyer { get; }
    void SetSendNewPlayer_AppsFlyyer();
    bool pr_IsSendSecondSession_AppsFlyyer { get; }
    void SetSendSecondSession_AppsFlyyer();
    bool pr_IsSendBecomeDepositor_AppsFlyyer { get; }
    void SetSendBecomeDepositor_AppsFlyyer();
    bool pr_IsSendTrueRetention_DDNA_1 { get; }
    void SetSendTrueRetention_DDNA_1();
    bool pr_IsSendTrueRetention_DDNA_7 { get; }
    void SetSendTrueRetention_DDNA_7();
    bool pr_IsSendTrueRetention_DDNA_30 { get; }
    void SetSendTrueRetention_DDNA_30();
    bool pr_IsSendNewPlayer_DDNA { get; }
    void SetSendNewPlayer_DDNA();
    bool pr_IsSendBecomeDepositor_DDNA { get; }
    void SetSendBecomeDepositor_DDNA();

    void WriteBattleStart(int currentSession);

    /// <summary>Known until the first battle of the next session.</summary>
    int GetBattleCountInLastSession(int lastSession);

    float pr_TutorialTime_sec { get; }
    void IncTutorialTime(float time);
    int pr_OpenChestIndex { get; }
    void IncOpenChestIndex();
}
