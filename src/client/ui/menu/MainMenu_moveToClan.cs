/// <summary>Brings a player who comes from a clan's battle back to the clan's chat.</summary>
public sealed class MainMenu_moveToClan : Component
{
    static bool m_IsNeedToMoveToClanChat;

    public SocialTab m_SocialTab = null!;
    public MainMenuHorizontalScroll m_MainMenuHorizontalScroll = null!;

    public static void MarkAsNeedToMoveToClanChat() => m_IsNeedToMoveToClanChat = true;

    protected override void OnStart()
    {
        if (!m_IsNeedToMoveToClanChat)
            return;
        m_IsNeedToMoveToClanChat = false;
        Move();
    }

    /// <summary>For who is in the menu already.</summary>
    public static void MoveNow() => Scenes.FindComponent<MainMenu_moveToClan>()?.Move();

    void Move()
    {
        m_MainMenuHorizontalScroll.ScrollToSocial();
        m_SocialTab.OnTab1Click();
    }
}
