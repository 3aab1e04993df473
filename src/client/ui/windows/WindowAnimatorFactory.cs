/// <summary>Adds the component that animates a window.</summary>
public static class WindowAnimatorFactory
{
    public static IWindowAnimator? Create(SceneObject on, eWindowAnimatorType type)
    {
        switch (type)
        {
            case eWindowAnimatorType.DEFAULT:
                return on.Add<WindowAnimatorDefault>();
            case eWindowAnimatorType.UPGRADE:
                return on.Add<WindowAnimatorUpgrade>();
            case eWindowAnimatorType.WITHOUT_ANIM:
                return on.Add<WindowAnimatorWithoutAnim>();
            default:
                Assert.Check(false, $"WindowAnimator.Create Not found case label: {type}");
                return null;
        }
    }
}
