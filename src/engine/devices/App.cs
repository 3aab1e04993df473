namespace Quillmark.Engine;

/// <summary>The program as the system sees it.</summary>
public static class App
{
    /// <summary>System sleep only: minimising the window is none.</summary>
    public static event Action? Paused;
    public static event Action? Resumed;
    public static event Action? FocusLost;
    public static event Action? Quitting;

    public static int TargetFrameRate { get; set; } = 60;

    /// <summary>Accepted without effect: the desktop decides.</summary>
    public static bool KeepsScreenAwake { get; set; }
    public static int TextureLimit { get; set; }

    public static bool IsQuitAsked { get; private set; }

    /// <summary>Asks the host to end after this frame.</summary>
    public static void Quit() => IsQuitAsked = true;

    internal static void RaisePaused() => Raise(Paused);
    internal static void RaiseResumed() => Raise(Resumed);
    internal static void RaiseFocusLost() => Raise(FocusLost);
    internal static void RaiseQuitting() => Raise(Quitting);

    internal static void Reset()
    {
        Paused = Resumed = FocusLost = Quitting = null;
        IsQuitAsked = false;
        TargetFrameRate = 60;
    }

    static void Raise(Action? handlers)
    {
        if (handlers is null)
            return;
        foreach (var handler in handlers.GetInvocationList())
            Guard.Call((Action)handler);
    }
}
