using System.Numerics;

/// <summary>An effect that lasts until somebody ends it.</summary>
public sealed class ConcreteFxLooped : Component
{
    const float RestTime = 5;

    public ParticleEffect m_Fx = null!;

    /// <summary>Both are called on the template and give the copy that plays.</summary>
    public ConcreteFxLooped Play(Vector3 pos) => this.CopyTo(pos).Begin();
    public ConcreteFxLooped Play(SceneObject parent) => this.CopyTo(parent).Begin();

    ConcreteFxLooped Begin()
    {
        m_Fx.Object.Active = true;
        return this;
    }

    /// <summary>What still flies finishes.</summary>
    public void StopAndDestroy()
    {
        m_Fx.Stop();
        Object.DestroyAfter(RestTime);
    }

    protected override void OnCreated() => Assert.Check(m_Fx is not null, "m_Fx != null");
}
