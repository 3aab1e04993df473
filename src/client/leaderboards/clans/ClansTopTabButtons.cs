/// <summary>Tabs that switch between the leaderboards of clans in the world and in the player's country.</summary>
public sealed class ClansTopTabButtons : Component
{
    public JXButtonSwitcher m_GlobalBtnsSwitcher = null!;
    public JXButtonSwitcher m_LocalBtnsSwitcher = null!;
    public ClansLeaderboardPanel m_GlobalPanel = null!;
    public ClansLeaderboardPanel m_LocalPanel = null!;

    public void OnGlobalClick() => Select(true);
    public void OnLocalClick() => Select(false);

    void Select(bool isGlobal)
    {
        m_GlobalPanel.ForedActive(isGlobal);
        m_LocalPanel.ForedActive(!isGlobal);
        SegmentTab.Select(m_GlobalBtnsSwitcher, isGlobal);
        SegmentTab.Select(m_LocalBtnsSwitcher, !isGlobal);
    }

    protected override void OnStart() => Select(true);
}
