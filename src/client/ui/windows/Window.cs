using Deffered;

/// <summary>A window as its manager sees it.</summary>
public interface IWindowKernel
{
    eWindowMode pr_WindowMode { get; }
    SceneObject pr_Transform { get; }
    bool pr_IsWindowHidden { get; }
    string pr_OpenWindowSound { get; }
    string pr_CloseWindowSound { get; }
    IWindowAnimateHandler Animate(eWindowAnimationMode mode, float time);
    void OnAnimComplate(eWindowAnimationMode mode);
    void InitWindow();
    void DestroyImmediatly();
    void SetSiblingIndex(int index);
}

/// <summary>
/// Stands beside a screen's own component and gives it a life under the window manager: hidden until its turn comes,
/// then filled, opened, hidden under others, closed and destroyed.
/// </summary>
public sealed class Window : Component, IWindowKernel, IWindow
{
    readonly List<IDefferedMethod> m_DefferedInit = [];
    IWindowAnimator? m_WinAnim;
    bool m_IsCallWindowInit;
    bool m_IsCallCloseWindow;
    bool m_IsDestroy;

    public eWindowMode m_WindowMode;
    public eWindowAnimatorType m_WindowAnimation;

    /// <summary>Stays in sight when another window opens over it.</summary>
    public bool m_NeverHide;

    public string m_OpenSoundName = "window_open";
    public string m_CloseSoundName = "window_close";

    public event dOnWindowAnimStart? ev_OnAnimStart;
    public event dOnWindowAnimComplate? ev_OnAnimComplate;
    public event Action? ev_OnWindowClose;

    /// <summary>Made, but not yet known to the manager.</summary>
    internal bool IsNew { get; private set; } = true;

    public eWindowMode pr_WindowMode => m_WindowMode;
    public SceneObject pr_Transform => Object;
    public bool pr_IsWindowHidden { get; private set; }
    public string pr_OpenWindowSound => m_OpenSoundName;
    public string pr_CloseWindowSound => m_CloseSoundName;

    /// <summary>For layouts: the root of a window of this size, on which the screen's component goes.</summary>
    public static SceneObject New(string name, float width, float height, Action<Window>? setUp = null)
    {
        var root = UiRect.New(name, width, height);
        root.Add<OpacityGroup>();
        root.Add(setUp);
        return root;
    }

    /// <summary>
    /// Asks for a screen's window: copies the template named like the screen and has the screen filled when its turn
    /// to open comes. Null, and reported, without such a template.
    /// </summary>
    /// <param name="template">For a screen that has several.</param>
    public static T? Create<T>(Action<T>? init = null, string? template = null) where T : Component
    {
        template ??= typeof(T).Name;
        var screen = Templates.Copy<T>(template, WindowManager.Inst?.pr_SelfTransform);
        Assert.Check(screen is not null, $"There is no window {template}");
        if (screen is not null && init is not null)
            screen.Get<Window>()!.PushDifferedInit(new DefferedMethod<T>(init, screen));
        return screen;
    }

    /// <summary>Runs when the window opens; at once when it is open.</summary>
    public void PushDifferedInit(IDefferedMethod method)
    {
        m_DefferedInit.Add(method);
        if (m_IsCallWindowInit)
            method.Call();
    }

    /// <summary>Asks for closing; only the first call counts.</summary>
    public void CloseWindow()
    {
        if (m_IsCallCloseWindow || m_IsDestroy)
            return;
        m_IsCallCloseWindow = true;
        if (WindowManager.Inst is { } manager)
            manager.UnregisterWindow(this);
        else
            DestroyImmediatly();
    }

    public void CloseWindow(Action? onWindowClose)
    {
        if (m_IsDestroy)
        {
            onWindowClose?.Invoke();
            return;
        }
        ev_OnWindowClose += onWindowClose;
        CloseWindow();
    }

    public IWindowAnimateHandler Animate(eWindowAnimationMode mode, float time)
    {
        if (m_NeverHide && mode is eWindowAnimationMode.HIDE or eWindowAnimationMode.SHOW)
            return new WindowAnimateHandlerEmpty();
        foreach (var listener in ev_OnAnimStart?.GetInvocationList() ?? [])
            Guard.Call(() => ((dOnWindowAnimStart)listener)(mode));
        return m_WinAnim?.Animate(mode, time) ?? new WindowAnimateHandlerEmpty();
    }

    public void OnAnimComplate(eWindowAnimationMode mode)
    {
        pr_IsWindowHidden = mode is eWindowAnimationMode.CLOSE or eWindowAnimationMode.HIDE;
        foreach (var listener in ev_OnAnimComplate?.GetInvocationList() ?? [])
            Guard.Call(() => ((dOnWindowAnimComplate)listener)(mode));
    }

    public void InitWindow()
    {
        Object.Active = true;
        m_IsCallWindowInit = true;
        // What an init pushes is called by the push itself. A failed one must not keep the window from opening.
        var count = m_DefferedInit.Count;
        for (var i = 0; i < count; i++)
            Guard.Call(m_DefferedInit[i].Call);
    }

    public void DestroyImmediatly()
    {
        if (m_IsDestroy)
            return;
        m_IsDestroy = true;
        Guard.Raise(ev_OnWindowClose);
        Object.Destroy();
    }

    public void SetSiblingIndex(int index) => Object.SiblingIndex = index;

    protected override void OnCreated() => m_WinAnim = WindowAnimatorFactory.Create(Object, m_WindowAnimation);

    protected override void OnStart()
    {
        IsNew = false;
        if (WindowManager.Inst is { } manager)
        {
            Object.Active = false;
            manager.RegisterWindow(this);
            return;
        }
        Assert.Check(false, $"No manager for the window {Object.Name}");
        InitWindow();
    }

    // A scene can end under its windows.
    protected override void OnDestroyed() => m_IsDestroy = true;
}
