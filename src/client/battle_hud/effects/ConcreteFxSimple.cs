using System.Numerics;

/// <summary>A visual effect that is destroyed after a time given by the caller.</summary>
public sealed class ConcreteFxSimple : Component
{
    /// <summary>Plays a copy of this template at a position.</summary>
    public void Play(Vector3 pos, float lifeTime) => this.CopyTo(pos).Begin(lifeTime);
    /// <summary>Plays a copy of this template that follows the parent.</summary>
    public void Play(SceneObject parent, float lifeTime) => this.CopyTo(parent).Begin(lifeTime);

    /// <summary>Plays a copy of this template at the template's own position.</summary>
    public void Play(float lifeTime) => this.Copy().Begin(lifeTime);

    void Begin(float lifeTime) => CoroutineInterpolator.TimerUnmanaged(this, lifeTime, Object.Destroy);
}
