/// <summary>Opens the clan chat when the player returns to the main menu from a battle or replay that he had opened in the clan chat.</summary>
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

    /// <summary>Opens the clan chat at once, if the player is in the main menu.</summary>
    public static void MoveNow() => Scenes.FindComponent<MainMenu_moveToClan>()?.Move();

    void Move()
    {
        m_MainMenuHorizontalScroll.ScrollToSocial();
        m_SocialTab.OnTab1Click();
    }
}
