/// <summary>Offers the social network to whoever is not connected.</summary>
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
        // The list takes the room.
        m_List.OffsetMin = m_List.OffsetMin with { Y = m_ListBottom + (isNeeded ? FriendsTab.PROMPT : 0) };
    }

    public void OnConnectClick()
    {
        if (FBinitializer.GetInst()?.IsLogin() != true)
            SocialLogin.Start();
    }
}
