using GameRoom;

namespace BattleRec;

/// <summary>Records the messages of a battle with their times, so that it can be replayed.</summary>
public sealed class BattleRecorder(TimeProvider clock) : IBattleRecorder
{
    // Stored as bytes, which need much less memory than message objects.
    readonly List<byte[]> m_Data = [];
    BattlePlayer? m_Player1;
    BattlePlayer? m_Player2;
    IServerLogicProfiler? m_ServerLogicProfiler;
    bool m_IsActive = true;
    bool m_IsRecordComplete;

    DateTime CurTime => clock.GetUtcNow().UtcDateTime;

    public void Init(BattlePlayer? player1, BattlePlayer? player2, IServerLogicProfiler serverLogicProfiler) =>
        (m_Player1, m_Player2, m_ServerLogicProfiler) = (player1, player2, serverLogicProfiler);

    public void SetActive(bool isActive) => m_IsActive = isActive;

    public void PushNetMessage(ePlayer player, NetMessage msg, bool isSendOnlyFromPlayer1)
    {
        if (m_ServerLogicProfiler is null || !m_IsActive || m_IsRecordComplete || player != ePlayer.PLAYER_1 && isSendOnlyFromPlayer1)
            return;
        var package = new Msg<eBattleRecordPackage>();
        package.Set(eBattleRecordPackage.TIME, CurTime.Ticks);
        package.Set(eBattleRecordPackage.PACKAGE, msg);
        m_Data.Add(package.ToByteArray());
    }

    public void Complete(eGoalState goalState, ePlayer winner, int player1Skulls, int player2Skulls)
    {
        m_IsRecordComplete = true;
        if (pr_IsAllPlayersDataExist)
            pr_BattleHeader = new(CurTime, goalState, winner, player1Skulls, player2Skulls, m_Player1!, m_Player2!);
    }

    public bool pr_IsAllPlayersDataExist => m_Player1 is not null && m_Player2 is not null;
    public BattleHeader? pr_BattleHeader { get; private set; }

    public int CalculateApproximateDataSize_bytes()
    {
        m_ServerLogicProfiler?.PushStage(eServerLogicProfilerStage.BATTLERECORDER_CALCULATEAPPROXIMATEDATASIZE_BYTES);
        var size = pr_Battle.Length;
        m_ServerLogicProfiler?.PushStage(eServerLogicProfilerStage.BATTLERECORDER_CALCULATEAPPROXIMATEDATASIZE_BYTES_COMPLETE);
        return size;
    }

    public byte[] pr_Battle
    {
        get
        {
            m_ServerLogicProfiler?.PushStage(eServerLogicProfilerStage.BATTLERECORDER_PR_BATTLE);
            var battle = NetArray.ToByteArray(m_Data);
            m_ServerLogicProfiler?.PushStage(eServerLogicProfilerStage.BATTLERECORDER_PR_BATTLE_COMPLETE);
            return battle;
        }
    }
}
