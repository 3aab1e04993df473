using System.Numerics;

/// <summary>
/// The window grows to its size while it fades in, and closes without animation. A window that fills the view does not grow,
/// because its edges would be visible.
/// </summary>
public sealed class WindowAnimatorDefault : WindowAnimator
{
    readonly Vector2 m_CreationScale = new(0.8f);

    protected override void Open(float time, WindowAnimateHandler handler)
    {
        var from = Rect is { } rect && rect.Width >= View.WorldWidth && rect.Height >= 2 * View.HALF_HEIGHT ? Vector2.One : m_CreationScale;
        m_AnimInter.Interpolate(0, 1, time, v =>
        {
            Object.LocalScale = Vector2.Lerp(from, Vector2.One, v);
            SetAlpha(v);
        }, handler.SetComplate, INTERPOLATE_TYPE_SIN_DECEL);
    }

    protected override void Close(float time, WindowAnimateHandler handler) => handler.SetComplate();
}
