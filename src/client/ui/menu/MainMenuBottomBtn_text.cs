/// <summary>One of a tab's two labels, which fades in and out. The large one is shown on the selected tab, the small one on the others.</summary>
public sealed class MainMenuBottomBtn_text : Component
{
    readonly CoroutineInterpolator m_AlphaInterp;
    Label m_SelfText = null!;

    public MainMenuBottomBtn_text() => m_AlphaInterp = new(this);

    public void Activate(float time) => FadeTo(1, time);
    public void Deactivate(float time) => FadeTo(0, time);

    protected override void OnCreated()
    {
        m_SelfText = Get<Label>()!;
    }

    void FadeTo(float alpha, float time) => m_AlphaInterp.Interpolate(m_SelfText.Alpha, alpha, time, a => m_SelfText.Alpha = a, null,
        INTERPOLATE_TYPE_LINEAR);
}
