/// <summary>Makes the game poll more often which friends are online, while the player looks at his friends.</summary>
public sealed class OnlineUsersBooster : Component
{
    public LeaderboardFriendsPanel m_FriendsLeaderboard = null!;

    bool m_IsUseBoost;

    protected override void OnFrame() => Set(m_FriendsLeaderboard.IsVisibleSelf());
    protected override void OnDisabled() => Set(false);
    protected override void OnDestroyed() => Set(false);

    void Set(bool isUseBoost)
    {
        if (isUseBoost == m_IsUseBoost)
            return;
        m_IsUseBoost = isUseBoost;
        GetUserOnlineService.Inst?.SetBoostMode(isUseBoost);
    }
}
