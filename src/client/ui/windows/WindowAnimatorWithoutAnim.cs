using System.Numerics;

/// <summary>Opens and closes the window without animation.</summary>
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
