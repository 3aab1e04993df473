/// <summary>Lets the animator of a window report the end of an animation.</summary>
public interface IWindowAnimateHandler_internal
{
    void SetComplate();
}

/// <summary>Tells the window manager whether a window's animation has ended.</summary>
public interface IWindowAnimateHandler
{
    bool pr_IsComplate { get; }
}

/// <summary>The state of a window's animation: running or ended.</summary>
public sealed class WindowAnimateHandler : IWindowAnimateHandler, IWindowAnimateHandler_internal
{
    public bool pr_IsComplate { get; private set; }
    public void SetComplate() => pr_IsComplate = true;
}
