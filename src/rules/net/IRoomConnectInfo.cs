namespace NetWork;

/// <summary>Statistics about the connection to a room.</summary>
public interface IRoomConnectInfo
{
    string pr_RoomName { get; }
    string pr_RoomType { get; }
    int pr_LastPing_ms { get; }
    int pr_MaxPing_ms { get; }
    int pr_AvgPing_ms { get; }
    int pr_MaxPackageSend_bytes { get; }
    int pr_AvgPackageSend_bytes { get; }
    int pr_MaxPackageReceive_bytes { get; }
    int pr_AvgPackageRecieve_bytes { get; }
    int pr_ReconnectsCount { get; }
    int pr_LogicalReconnectsCount { get; }
}
