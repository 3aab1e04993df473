public delegate void dOnWindowAnimStart(eWindowAnimationMode mode);
public delegate void dOnWindowAnimComplate(eWindowAnimationMode mode);

/// <summary>A window as screens and their callers see it.</summary>
public interface IWindow
{
    event dOnWindowAnimStart? ev_OnAnimStart;
    event dOnWindowAnimComplate? ev_OnAnimComplate;

    /// <summary>Raised once, just before the window is destroyed.</summary>
    event Action? ev_OnWindowClose;

    /// <summary>Calls back when the window is gone; at once when it already is.</summary>
    void CloseWindow(Action? onWindowClose);
}
