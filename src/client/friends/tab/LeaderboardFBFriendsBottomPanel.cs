/// <summary>Panel below the list of friends that offers to connect to the social network. Shown while the player is not logged in there.</summary>
public sealed class LeaderboardFBFriendsBottomPanel : Component
{
    public SceneObject m_Internal = null!;
    public UiRect m_List = null!;
    public float m_ListBottom;

    protected override void OnFrame()
    {
        var isNeeded = FBinitializer.GetInst()?.IsLogin() != true;
        if (isNeeded == m_Internal.Active)
            return;
        m_Internal.Active = isNeeded;
        // While the panel is hidden, the list of friends uses its space.
        m_List.OffsetMin = m_List.OffsetMin with { Y = m_ListBottom + (isNeeded ? FriendsTab.PROMPT_HEIGHT : 0) };
    }

    public void OnConnectClick()
    {
        if (FBinitializer.GetInst()?.IsLogin() != true)
            SocialLogin.Start();
    }
}
