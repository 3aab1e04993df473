/// <summary>A place where notifications appear.</summary>
public interface ITopNotificationsPanel
{
    SceneObject pr_Parent { get; }

    /// <summary>Opens the friends' tab of the social page.</summary>
    void ScrollToSocial();
}

/// <summary>The place at the upper edge of the main menu where notifications appear.</summary>
public sealed class TopNotificationsPanel : Component, ITopNotificationsPanel
{
    public SocialTab m_SocialTab = null!;

    public SceneObject pr_Parent => Object;

    public void ScrollToSocial()
    {
        MainMenuHorizontalScroll.ScrollToSocial_();
        m_SocialTab.OnTab3Click();
    }

    protected override void OnCreated()
    {
        TopNotificationsManager.Inst?.AddPanel(this);
    }

    protected override void OnDestroyed() => TopNotificationsManager.Inst?.DelPanel(this);
}
