using static ZORIZ.Interpolations.eInterpolation;

/// <summary>The way out of a battle that one only watches. It fades while nobody touches the screen.</summary>
public sealed class ReplayExitBtn : Component
{
    const float SHOW_BTN_TIME = 5;
    const float ALPHA_TIME = 0.3f;

    public GameplayMediatorClient m_GameplayMediator = null!;

    Image m_SelfImg = null!;
    JXButton m_SelfBtn = null!;
    CoroutineInterpolator m_WaitInterp = null!;
    CoroutineInterpolator m_AlphaInterp = null!;
    bool m_IsShowed = true;

    public void OnClick() => m_GameplayMediator.AskToLeave();

    protected override void OnCreated()
    {
        m_SelfImg = Get<Image>()!;
        m_SelfBtn = Get<JXButton>()!;
        m_WaitInterp = new(this);
        m_AlphaInterp = new(this);
        m_SelfBtn.SetActive(false);
        ShowBtn();
    }

    protected override void OnFrame()
    {
        if (Pointer.WentDown && !m_IsShowed)
            ShowBtn();
    }

    void ShowBtn()
    {
        m_WaitInterp.Skip();
        Fade(1, () =>
        {
            m_IsShowed = true;
            m_SelfBtn.SetActive(true);
            WaitBeforeHide();
        });
    }

    void WaitBeforeHide()
    {
        m_AlphaInterp.Skip();
        m_WaitInterp.Timer(SHOW_BTN_TIME, HideBtnAfterTime);
    }

    void HideBtnAfterTime()
    {
        m_IsShowed = false;
        m_WaitInterp.Skip();
        m_SelfBtn.SetActive(false);
        Fade(0, null);
    }

    void Fade(float to, Action? onComplate) =>
        m_AlphaInterp.Interpolate(m_SelfImg.Alpha, to, ALPHA_TIME, alpha => m_SelfImg.Alpha = alpha, onComplate, INTERPOLATE_TYPE_LINEAR);
}
