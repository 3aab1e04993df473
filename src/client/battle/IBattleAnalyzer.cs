using JXAnalitics;

/// <summary>
/// Keeps how good the connection of a battle was, across restarts, until analytics have it. Without a record, which a battle's
/// start opens, nothing is counted.
/// </summary>
public interface IBattleAnalyzer
{
    /// <summary>The game starts: what was under way in an earlier run is over.</summary>
    void OnLoading();

    void Clear();
    void BattleStart(string battleId, eAnaliticOpponentType type);
    void BattleComplete();
    void PushGoToMainMenuBtn();

    /// <summary>The battle's scene has opened; from now on its figures are read there.</summary>
    void BattleSessionStart(IGamePlayMediator_forBattleAnalyzer gamePlayMediator);

    /// <summary>Takes the battle's figures down.</summary>
    void PushData();

    void PushLogicalDisconnect();
    void PushPhysicalDisconnect();
    void PushConnect();
    void ShowDisconnectIcon();
    void HideDisconnectIcon();

    bool pr_IsDataExist { get; }
    eAnaliticOpponentType pr_BattleType { get; }
    bool pr_IsBattleComplete { get; }
    bool pr_IsGotoMainMenuBtnPushed { get; }

    /// <summary>How often the battle's scene was entered.</summary>
    int pr_BattleSessionsStartCount { get; }

    int pr_PlayerSculls { get; }
    int pr_OpponentSculls { get; }

    // Times are in seconds.
    float pr_BattleTime { get; }
    int pr_LogicalReconnectCount { get; }
    int pr_PhysicalReconnectCount { get; }

    /// <summary>Of those, how many came long after the one before.</summary>
    int pr_LogicalReconnectWithLargeIntervalBetween { get; }
    int pr_PhysicalReconnectWithLargeInvervalBetween { get; }

    float pr_LogicalReconnectTime { get; }
    float pr_PhysicalReconnectTime { get; }
    int pr_DisconnectIconShowCount { get; }
    float pr_DisconnectIconShowTime { get; }
    string pr_WorstNetworkType_kestrel { get; }
    string[] pr_AllNetworkType_kestrel { get; }
    int pr_NetworkTypeChangeCount_kestrel { get; }
    float pr_PingMax { get; }
    float pr_PingAvg { get; }
    string pr_BattleId { get; }
    string pr_OsVersion { get; }
    string pr_Device { get; }
    int pr_NetwordTypeChangeCount_native { get; }
    string[] pr_AllNetworkType_native { get; }
    bool pr_IsConnectionFast_native { get; }
}
