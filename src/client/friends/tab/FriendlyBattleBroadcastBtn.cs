/// <summary>Button that challenges all friends at once.</summary>
public sealed class FriendlyBattleBroadcastBtn : Component
{
    JXButton m_SelfBtn = null!;

    protected override void OnCreated()
    {
        m_SelfBtn = Get<JXButton>()!;
        Refresh();
    }

    protected override void OnFrame() => Refresh();

    void Refresh() => m_SelfBtn.SetActive(RatingsLoaderFBFriends.IsFriendsExist());

    public void OnClickMe()
    {
        if (!RatingsLoaderFBFriends.IsFriendsExist())
            return;
        Dev2DevWriter.Inst?.FriendlyBattleTap("friends");
        FriendlyBattleRulesWindow.CreateWindow(static isBattleClick =>
        {
            if (!isBattleClick)
                return;
            Dev2DevWriter.Inst?.FriendlyBattleStart("friends");
            FriendBattleMediator.Inst?.StartBroadcastInvite();
        });
    }
}
