/// <summary>An image on a card, which represents one of its card effects. It pops up when the card effect begins, and fades when it ends.</summary>
public sealed class CardMark : Component
{
    const float POP_TIME = 0.4f;
    const float FADE_TIME = 0.25f;

    /// <summary>Particles that are shown when the card effect ends; null for most marks.</summary>
    public ParticleEffect? m_EndParticles;
    public SpriteRenderer m_Picture = null!;

    readonly CoroutineInterpolator m_Fade;

    public CardMark() => m_Fade = new(this);

    protected override void OnEnabled()
    {
        CoroutineInterpolator.InterpolateUnmanaged(this, 0.6f, 1, POP_TIME, scale => Object.LocalScale = new(VCardBase.TILE_SCALE * scale), null, INTERPOLATE_TYPE_SPRING_063);
        m_Fade.Interpolate(0f, 1, FADE_TIME, alpha => m_Picture.Alpha = alpha, null, INTERPOLATE_TYPE_LINEAR);
    }

    /// <summary>Moves the mark to the card itself and lets it fade out there, because the view of the card effect is about to be removed.</summary>
    public void FadeOut()
    {
        if (!Object.ActiveInTree)
            return;
        Object.SetParent(Object.Parent?.Parent);
        if (m_EndParticles is { } end)
            end.Object.Active = true;
        m_Fade.Interpolate(m_Picture.Alpha, 0, m_EndParticles is null ? FADE_TIME : 0, alpha => m_Picture.Alpha = alpha, null, INTERPOLATE_TYPE_LINEAR);
        Object.DestroyAfter(m_EndParticles is null ? FADE_TIME : 1);
    }

    internal static CardMark New(string sprite, SceneObject parent, ParticleLook[]? end = null)
    {
        var root = new SceneObject("Mark", parent) { LocalScale = new(VCardBase.TILE_SCALE) };
        var broken = end is null ? null : ParticleEffect.New("End", end, root);
        if (broken is not null)
            broken.Object.Active = false;
        return root.Add<CardMark>(self =>
        {
            self.m_Picture = root.Add<SpriteRenderer>(r => r.Sprite = SpriteLibrary.Find(sprite));
            self.m_EndParticles = broken;
        });
    }
}
