using System.Numerics;

/// <summary>Lets its object fly in from another position to its normal one.</summary>
public sealed class FlyIn : Component
{
    const float TIME = 0.25f;

    readonly CoroutineInterpolator m_Interp;
    Vector3? m_NormalPosition;

    public FlyIn() => m_Interp = new(this);

    public void Play(Vector3 from, Action? onComplete)
    {
        if (!Object.ActiveInTree)
            return;
        m_NormalPosition ??= Object.LocalPosition;
        Object.Position = from;
        m_Interp.Interpolate(Object.LocalPosition, m_NormalPosition.Value, TIME, at => Object.LocalPosition = at, onComplete, INTERPOLATE_TYPE_SIN_DECEL);
    }
}
