/// <summary>Slides the panel with the player's hand into view and out of it. Tutorials can hide the parts that they have not explained yet.</summary>
public sealed class CardStack_manipulator : PanelSlider
{
    const float HIDDEN_OFFSET = -450;

    static bool m_IsBubbleBtnActive = true;

    public SceneObject m_BubbleBtn = null!;
    public SceneObject m_ManaPanel = null!;
    public Image m_ManaImg = null!;
    public Sprite? m_ManaUncolorSprite;

    bool m_IsHideAndNeverShow;

    /// <summary>True unless a tutorial hides the button of the smiley chat. Static, because the result window reads it too.</summary>
    public static bool pr_IsBubbleBtnActive => m_IsBubbleBtnActive;

    protected override float HiddenOffset => HIDDEN_OFFSET;

    public override void Show(float time)
    {
        if (!m_IsHideAndNeverShow)
            base.Show(time);
    }

    public void HideAndNeverShow()
    {
        m_IsHideAndNeverShow = true;
        Hide(0);
    }

    public void SetVisibleBubble(bool isVisible)
    {
        m_IsBubbleBtnActive = isVisible;
        m_BubbleBtn.Active = isVisible;
    }

    public void SetVisibleManaPanel(bool isVisible) => m_ManaPanel.Active = isVisible;
    public void SetManaIconUnColor() => m_ManaImg.Sprite = m_ManaUncolorSprite;

    protected override void OnCreated()
    {
        base.OnCreated();
        m_IsBubbleBtnActive = true;
    }
}
