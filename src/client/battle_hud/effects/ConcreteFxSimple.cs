using System.Numerics;

/// <summary>An effect that plays by itself for as long as its caller says.</summary>
public sealed class ConcreteFxSimple : Component
{
    /// <summary>All are called on the template and play a copy.</summary>
    public void Play(Vector3 pos, float lifeTime) => this.CopyTo(pos).Begin(lifeTime);
    public void Play(SceneObject parent, float lifeTime) => this.CopyTo(parent).Begin(lifeTime);

    /// <summary>Where the template stands.</summary>
    public void Play(float lifeTime) => this.Copy().Begin(lifeTime);

    void Begin(float lifeTime) => CoroutineInterpolator.TimerUnmanaged(this, lifeTime, Object.Destroy);
}
