using Quillmark.Engine;
using ProfConfig;
using ZORIZ;
using static ZORIZ.Interpolations.eInterpolation;

public sealed partial class VCardInfoBubble : Component, IVCardInfoBubble
{
    const float FadeTime = 0.2f;

    public Label m_Text = null!;
    public OpacityGroup m_CanvasGroup = null!;
    public UiRect m_Body = null!;

    CoroutineInterpolator m_Alpha_interp = null!;
    SceneObject? m_PosMarker;
    IVCard? m_Card;
    bool m_IsDestroyed;

    public static IVCardInfoBubble Create(SceneObject parent) => Templates.Copy<VCardInfoBubble>("VCardInfoBubble", parent)!;

    public IVCardInfoBubble IVCardInfoBubble => this;
    public bool pr_IsDestroyed => m_IsDestroyed;

    protected override void OnCreated()
    {
        m_Alpha_interp = new(this);
        Assert.Check(m_Text is not null, "");
        Assert.Check(m_CanvasGroup is not null, "");
        Assert.Check(m_Body is not null, "");
        m_CanvasGroup!.Alpha = 0;
    }

    public void Init(SceneObject posMarker, IVCard card)
    {
        (m_PosMarker, m_Card) = (posMarker, card);
        card.ev_OnUpdateDamageInfo += OnUpdateDamageInfo;
        OnUpdateDamageInfo();
        Reinit();
    }

    void IVCardInfoBubble.Destroy()
    {
        if (m_Card is not null)
            m_Card.ev_OnUpdateDamageInfo -= OnUpdateDamageInfo;
        m_IsDestroyed = true;
        Object.Destroy();
    }

    public void Reinit() => Fade(1, () =>
        m_Alpha_interp.Timer(ProfileConfigManager.Inst?.pr_Conf?.pr_Battle.pr_CardInfoBubbleShowTime_s ?? 0, () => Fade(0, IVCardInfoBubble.Destroy)));

    void Fade(float alpha, Action completed) =>
        m_Alpha_interp.Interpolate(m_CanvasGroup.Alpha, alpha, FadeTime, a => m_CanvasGroup.Alpha = a, completed, INTERPOLATE_TYPE_LINEAR);

    void OnUpdateDamageInfo() => m_Text.Text = m_Card?.pr_DamageInfo is { } damage
        ? ProfileConfigManager.Inst?.pr_Conf?.pr_Card.GetCard(m_Card.pr_CardType)?.CreateAttackDescription(damage) ?? "" : "";

    protected override void OnLateFrame()
    {
        if (m_PosMarker is not null)
            Object.Position = m_PosMarker.Position;
    }
}
