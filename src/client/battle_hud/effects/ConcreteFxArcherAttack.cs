using System.Numerics;

/// <summary>A shot on its way.</summary>
public interface IConcreteFxArcherAttack
{
    void StopImmediatelly();
}

/// <summary>An effect that points somewhere. Templates point up.</summary>
public sealed class ConcreteFxArcherAttack : Component, IConcreteFxArcherAttack
{
    const float LifeTime = 5;
    const float StopSpeed = 100;

    CoroutineInterpolator m_WaitInterp = null!;

    /// <summary>Both are called on the template and give the copy that plays.</summary>
    public IConcreteFxArcherAttack Play(Vector3 pos, Vector2 dir) => this.CopyTo(pos).Begin(dir);
    public IConcreteFxArcherAttack Play(SceneObject parent, Vector2 dir) => this.CopyTo(parent).Begin(dir);

    public void StopImmediatelly() => m_WaitInterp.SetTimeScale(StopSpeed);

    protected override void OnCreated() => m_WaitInterp = new(this);

    ConcreteFxArcherAttack Begin(Vector2 dir)
    {
        Object.LocalTurn = JXMath.GetRotationAngle_deg(dir) - 90;
        m_WaitInterp.Timer(LifeTime, Object.Destroy);
        return this;
    }
}
