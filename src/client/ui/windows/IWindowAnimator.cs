public interface IWindowAnimator
{
    IWindowAnimateHandler Animate(eWindowAnimationMode mode, float time);
}
