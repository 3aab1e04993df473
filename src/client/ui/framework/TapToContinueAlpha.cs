/// <summary>Fades in the label on the same object, and lets it pulse until it is hidden.</summary>
public sealed class TapToContinueAlpha : Component
{
    const float SECONDS_PER_RADIAN = 0.2f;
    const float PULSE_DEPTH = 0.3f;
    const float FADE_TIME = 0.2f;

    readonly CoroutineInterpolator m_AlphaInterp;
    Label? m_SelfText;
    double m_LiveTime;
    bool m_IsShow;
    float m_ShowAlpha;

    public TapToContinueAlpha() => m_AlphaInterp = new(this);

    public void Show() => Fade(true);
    public void Hide() => Fade(false);

    protected override void OnCreated()
    {
        m_SelfText = Get<Label>();
    }

    protected override void OnFrame()
    {
        m_LiveTime += Clock.UnscaledFrameTime;
        if (m_SelfText is not null)
            m_SelfText.Alpha = m_ShowAlpha * (1 - ((float)Math.Sin(m_LiveTime / SECONDS_PER_RADIAN) + 1) / 2 * PULSE_DEPTH);
    }

    void Fade(bool isShow)
    {
        if (m_IsShow == isShow)
            return;
        m_IsShow = isShow;
        if (!IsLive)
        {
            m_ShowAlpha = isShow ? 1 : 0;
            return;
        }
        m_AlphaInterp.Interpolate(m_ShowAlpha, isShow ? 1 : 0, FADE_TIME, alpha => m_ShowAlpha = alpha, null,
            INTERPOLATE_TYPE_LINEAR);
    }
}
