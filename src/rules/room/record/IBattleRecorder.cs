using GameRoom;

namespace BattleRec;

/// <summary>Keeps what a room tells PLAYER_1, so that the battle can be seen again.</summary>
public interface IBattleRecorder
{
    /// <summary>Packages count from now on. A player without data makes a battle that is not kept.</summary>
    void Init(BattlePlayer? player1, BattlePlayer? player2, IServerLogicProfiler serverLogicProfiler);

    /// <summary>Packages do not count any more.</summary>
    void Complete(eGoalState goalState, ePlayer winner, int player1Skulls, int player2Skulls);

    void SetActive(bool isActive);
    void PushNetMessage(ePlayer player, NetMessage msg, bool isSendOnlyFromPlayer1);
    int CalculateApproximateDataSize_bytes();
    bool pr_IsAllPlayersDataExist { get; }

    /// <summary>Null until the battle is complete.</summary>
    BattleHeader? pr_BattleHeader { get; }

    /// <summary>The packages with their times, made anew each time.</summary>
    byte[] pr_Battle { get; }
}

public enum eBattleRecordPackage
{
    TIME,
    PACKAGE,
}
