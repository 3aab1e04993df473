using System.Numerics;

/// <summary>A pulsing light on the card whose move the tutorial's finger shows.</summary>
public sealed class TutorialGameTurnCardLight : Component
{
    const float PULSE_TIME = 1.5f;

    Image m_SelfImage = null!;
    CoroutineInterpolator m_AlphaInterp = null!;
    SceneObject? m_CardTransform;

    public void Init(SceneObject parent, SceneObject cardTransform)
    {
        m_CardTransform = cardTransform;
        Object.SetParent(parent);
        Follow();
    }

    public void Init(SceneObject parent, Vector2 startPos)
    {
        Object.SetParent(parent);
        Object.Position = new(startPos, 0);
    }

    public void Light() => m_AlphaInterp.Interpolate(1, 0.7f, PULSE_TIME, alpha => m_SelfImage.Colour = Colour.White.WithAlpha(alpha), null,
        INTERPOLATE_TYPE_LINEAR);

    public new void Destroy() => Object.Destroy();

    protected override void OnCreated()
    {
        m_SelfImage = Get<Image>()!;
        m_AlphaInterp = new(this);
    }

    protected override void OnLateFrame() => Follow();

    void Follow()
    {
        if (m_CardTransform.OrNone() is { } card)
            Object.Position = card.Position;
    }
}
