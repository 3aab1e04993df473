using System.Numerics;

/// <summary>A visual effect that plays once.</summary>
public sealed class ConcreteFx : Component
{
    public ParticleEffect m_Fx = null!;
    public float m_EffTimeLife = 5;

    /// <summary>Plays a copy of this template at a position.</summary>
    public void Play(Vector3 pos) => this.CopyTo(pos).Begin();
    /// <summary>Plays a copy of this template that follows the parent.</summary>
    public void Play(SceneObject parent) => this.CopyTo(parent).Begin();

    void Begin()
    {
        m_Fx.Object.Active = true;
        CoroutineInterpolator.TimerUnmanaged(this, m_EffTimeLife, Object.Destroy);
    }

    protected override void OnCreated() => Assert.Check(m_Fx is not null, "m_Fx != null");
}
