using System.Numerics;

public sealed class WindowAnimatorWithoutAnim : WindowAnimator
{
    protected override void Open(float time, WindowAnimateHandler handler)
    {
        Object.LocalScale = Vector2.One;
        handler.SetComplate();
    }

    protected override void Close(float time, WindowAnimateHandler handler)
    {
        SetAlpha(0);
        handler.SetComplate();
    }
}
